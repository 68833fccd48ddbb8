import type { App } from '../app/App';
import type { Findings } from './Findings';

interface Sizes {
  timers: number;
  listeners: number;
  /** Characters of the whole state, written down. */
  state: number;
  /** Megabytes, with all garbage collected. */
  heap: number;
}

/** What may come and go between two quiet moments without being a leak. */
const slack: Sizes = { timers: 3, listeners: 3, state: 3000, heap: 12 };

const measure = (app: App, timers: number): Sizes => {
  globalThis.gc?.();
  return {
    timers,
    listeners: app.countListeners(),
    state: JSON.stringify(app.getState()).length,
    heap: Math.round(process.memoryUsage().heapUsed / 1e5) / 10,
  };
};

/** Compares quiet moments of one run of the app: without orders, nothing may be left of those that went. */
export class GrowthWatch {
  /** By run and account. */
  private readonly first = new Map<string, Sizes>();

  constructor(private readonly findings: Findings) {}

  /** `run` names the run and the account. */
  compare(app: App, run: string, timers: number) {
    const sizes = measure(app, timers);
    const first = this.first.get(run) ?? sizes;
    this.first.set(run, first);
    for (const name of ['timers', 'listeners', 'state', 'heap'] as const) {
      if (sizes[name] <= first[name] + slack[name]) continue;
      this.findings.add('growth', `${name}: ${first[name]} at first, ${sizes[name]} now`);
    }
  }
}
