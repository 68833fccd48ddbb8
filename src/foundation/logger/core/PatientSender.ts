import { pause } from '@/foundation/pause';

const MOST_WAITING = 500;
const ATTEMPTS = 5;
const SHORTEST_PAUSE = 5000;
const LONGEST_PAUSE = 300_000;

/**
 * Sends items in turn. After a failure it waits, longer each time, and tries the same item again; an item that fails
 * every time is given up, so that it cannot hold back the others. While much waits, the oldest make room.
 */
export class PatientSender<Item> {
  private waiting: Item[] = [];
  private isSending = false;
  private pause = SHORTEST_PAUSE;

  constructor(private readonly send: (item: Item) => Promise<void>) {}

  add(item: Item) {
    this.waiting.push(item);
    if (this.waiting.length > MOST_WAITING) this.waiting.shift();
    if (!this.isSending) this.sendAll();
  }

  private async sendAll() {
    this.isSending = true;
    for (let item = this.waiting.shift(); item !== undefined; item = this.waiting.shift()) {
      await this.sendRepeatedly(item);
    }
    this.isSending = false;
  }

  private async sendRepeatedly(item: Item) {
    for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
      try {
        await this.send(item);
        this.pause = SHORTEST_PAUSE;
        return;
      } catch {
        await pause(this.pause);
        this.pause = Math.min(2 * this.pause, LONGEST_PAUSE);
      }
    }
  }
}
