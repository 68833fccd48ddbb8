import { pause } from '@/foundation/pause';

const MAX_QUEUE_LENGTH = 500;
const ATTEMPTS = 5;
const MIN_PAUSE_MS = 5000;
const MAX_PAUSE_MS = 300_000;

/**
 * Sends items one after another. After a failure the same item is retried, with growing pauses. An item that fails every
 * time is dropped, so that it doesn't block the others. When the queue is full, the oldest item is dropped.
 */
export class RetryingSender<Item> {
  private queue: Item[] = [];
  private isSending = false;
  private pause = MIN_PAUSE_MS;

  constructor(private readonly send: (item: Item) => Promise<void>) {}

  add(item: Item) {
    this.queue.push(item);
    if (this.queue.length > MAX_QUEUE_LENGTH) this.queue.shift();
    if (!this.isSending) this.sendAll();
  }

  private async sendAll() {
    this.isSending = true;
    for (let item = this.queue.shift(); item !== undefined; item = this.queue.shift()) {
      await this.sendRepeatedly(item);
    }
    this.isSending = false;
  }

  private async sendRepeatedly(item: Item) {
    for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
      try {
        await this.send(item);
        this.pause = MIN_PAUSE_MS;
        return;
      } catch {
        await pause(this.pause);
        this.pause = Math.min(2 * this.pause, MAX_PAUSE_MS);
      }
    }
  }
}
