import { type Entry, EventQueue } from './EventQueue';

const RealDate = Date;
const realImmediate = setImmediate;

/** Runs all promise callbacks that follow from one event before the next event. */
const settle = () => new Promise((resolve) => realImmediate(resolve));

/** The return value of `setTimeout`. Some callers use `unref`, which has no effect in the simulation. */
class Timer {
  entry: Entry | null = null;
  unref = () => this;
  ref = () => this;
}

/**
 * Simulated time, which jumps from one event to the next. The app's timers have a queue of their own, because they are dropped
 * when the app ends. The events of the simulated world continue.
 */
export class FakeClock {
  /** The correct time, which the platform uses, in milliseconds since 1970. */
  now: number;
  /** Error of the tablet's clock, in milliseconds. */
  deviceError = 0;
  private readonly app = new EventQueue();
  private readonly world = new EventQueue();

  constructor(start: number) {
    this.now = start;
  }

  /** Schedules an event of the simulated world. */
  at(time: number, run: () => void) {
    this.world.add(Math.max(time, this.now), run);
  }

  after(milliseconds: number, run: () => void) {
    this.at(this.now + milliseconds, run);
  }

  wait = (milliseconds: number) => new Promise<void>((resolve) => this.after(milliseconds, resolve));

  get appTimerCount() {
    return this.app.size;
  }

  /** To be called when the app's process ends. */
  dropAppTimers() {
    this.app.clear();
  }

  async runUntil(end: number) {
    await settle();
    for (;;) {
      const [own, outer] = [this.app.peek(), this.world.peek()];
      const isAppNext = own !== undefined && (outer === undefined || own.at <= outer.at);
      const next = isAppNext ? own : outer;
      if (!next || next.at > end) break;
      this.now = Math.max(this.now, next.at);
      (isAppNext ? this.app : this.world).take()?.();
      await settle();
    }
    this.now = end;
  }

  /** Replaces `Date`, `performance.now` and the timers for all code in this thread. */
  install() {
    const readDevice = () => this.now + this.deviceError;
    const start = this.now;
    const { app } = this;
    const addTimer = (timer: Timer, delay: number, run: () => void) => {
      timer.entry = app.add(this.now + Math.max(delay || 0, 0), run);
      return timer;
    };
    const clear = (timer?: Timer | null) => {
      if (timer?.entry) app.cancel(timer.entry);
    };
    const repeat = (timer: Timer, period: number, run: () => void): Timer =>
      addTimer(timer, period, () => {
        repeat(timer, period, run);
        run();
      });
    Object.assign(globalThis, {
      Date: class extends RealDate {
        constructor(...values: [] | [number | string | Date]) {
          super(...((values.length === 0 ? [readDevice()] : values) as [number]));
        }
        static override now = readDevice;
      },
      setTimeout: (run: (...args: unknown[]) => void, delay = 0, ...args: unknown[]) =>
        addTimer(new Timer(), delay, () => run(...args)),
      setInterval: (run: (...args: unknown[]) => void, period = 0, ...args: unknown[]) =>
        repeat(new Timer(), Math.max(period, 1), () => run(...args)),
      setImmediate: (run: (...args: unknown[]) => void, ...args: unknown[]) =>
        addTimer(new Timer(), 0, () => run(...args)),
      clearTimeout: clear,
      clearInterval: clear,
      clearImmediate: clear,
    });
    performance.now = () => this.now - start;
  }
}
