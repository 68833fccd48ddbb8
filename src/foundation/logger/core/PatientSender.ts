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
  private failures = 0;
  private pause = SHORTEST_PAUSE;

  constructor(private readonly send: (item: Item) => Promise<void>) {}

  add(item: Item) {
    this.waiting.push(item);
    if (this.waiting.length > MOST_WAITING) this.waiting.shift();
    this.sendNext();
  }

  private async sendNext() {
    const [item] = this.waiting;
    if (this.isSending || item === undefined) return;
    this.isSending = true;
    const pause = await this.attempt(item);
    setTimeout(() => {
      this.isSending = false;
      this.sendNext();
    }, pause);
  }

  /** Gives the time to wait before the next attempt. */
  private async attempt(item: Item) {
    try {
      await this.send(item);
      this.pause = SHORTEST_PAUSE;
      this.release(item);
      return 0;
    } catch {
      this.failures += 1;
      if (this.failures >= ATTEMPTS) this.release(item);
      const { pause } = this;
      this.pause = Math.min(2 * pause, LONGEST_PAUSE);
      return pause;
    }
  }

  private release(item: Item) {
    this.failures = 0;
    this.waiting = this.waiting.filter((other) => other !== item);
  }
}
