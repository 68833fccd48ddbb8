/** The limit of browsers for one host. Android's is five. */
const MAX_CONNECTIONS = 6;

const untilAborted = (signal?: AbortSignal | null) =>
  new Promise<never>((_, reject) => {
    const fail = () => reject(signal?.reason);
    if (signal?.aborted) fail();
    signal?.addEventListener('abort', fail, { once: true });
  });

/** The connections between the tablet and the platform. When all are in use, further requests are queued. */
export class Connections {
  private free = MAX_CONNECTIONS;
  private waiting: (() => void)[] = [];

  async use<T>(signal: AbortSignal | null | undefined, exchange: () => Promise<T>): Promise<T> {
    await this.take(signal);
    try {
      return await Promise.race([exchange(), untilAborted(signal)]);
    } finally {
      this.giveBack();
    }
  }

  private async take(signal?: AbortSignal | null) {
    if (this.free > 0) {
      this.free -= 1;
      return;
    }
    let enter = () => {};
    const turn = new Promise<void>((resolve) => {
      enter = resolve;
    });
    this.waiting.push(enter);
    try {
      await Promise.race([turn, untilAborted(signal)]);
    } catch (error) {
      if (this.waiting.includes(enter)) this.waiting = this.waiting.filter((one) => one !== enter);
      else this.giveBack();
      throw error;
    }
  }

  private giveBack() {
    const next = this.waiting.shift();
    if (next) next();
    else this.free += 1;
  }
}
