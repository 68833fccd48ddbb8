import { Agenda, type Entry } from './Agenda';

const RealDate = Date;
const realImmediate = setImmediate;

/** Promises that follow from one event are all through before the next one comes. */
const settle = () => new Promise((resolve) => realImmediate(resolve));

/** What `setTimeout` answers here. Some callers want to let the process end meanwhile, which a simulation need not. */
class Timer {
  entry: Entry | null = null;
  unref = () => this;
  ref = () => this;
}

/**
 * Time that passes as fast as the work in it allows. The app's timers run on it, and may be dropped all at once with the
 * app; so do the events of the world around it, which go on.
 */
export class FakeClock {
  /** Milliseconds since 1970, as the platform has them. */
  now: number;
  /** By how much the clock of the tablet is wrong. */
  deviceError = 0;
  private readonly app = new Agenda();
  private readonly world = new Agenda();

  constructor(start: number) {
    this.now = start;
  }

  /** An event of the world. */
  at(time: number, run: () => void) {
    this.world.add(Math.max(time, this.now), run);
  }

  after(milliseconds: number, run: () => void) {
    this.at(this.now + milliseconds, run);
  }

  pass = (milliseconds: number) => new Promise<void>((resolve) => this.after(milliseconds, resolve));

  get appTimerCount() {
    return this.app.size;
  }

  /** The process of the app is gone, and its timers with it. */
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

  /** From here on, all code in this process lives by this clock. */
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
