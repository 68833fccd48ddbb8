import { getHeapCodeStatistics } from 'node:v8';
import type { App } from '../app/App';
import type { Findings } from './Findings';

interface Sizes {
  timers: number;
  listeners: number;
  /** Characters of the state, written down. */
  state: number;
  /** Megabytes of data, with all garbage collected. */
  heap: number;
}

/**
 * What may come and go between two quiet moments without being a leak. On the first day the diary of the findings and what
 * the app loads late fill seven megabytes; on the second, hardly one is added.
 */
const slack: Sizes = { timers: 3, listeners: 3, state: 3000, heap: 9 };

/** Without the compiled code: the engine makes more of it during the first hours, and how much is up to the machine. */
const measureHeap = () => {
  globalThis.gc?.();
  const { code_and_metadata_size, bytecode_and_metadata_size } = getHeapCodeStatistics();
  return Math.round((process.memoryUsage().heapUsed - code_and_metadata_size - bytecode_and_metadata_size) / 1e5) / 10;
};

/** Without what comes and goes by itself: events that wait to be sent together, and the notices that staff looked at last. */
const readState = ({ getState }: App) => {
  const { analytics, inAppNotifications, ...state } = getState();
  return state;
};

const measure = (app: App, timers: number): Sizes => ({
  timers,
  listeners: app.countListeners(),
  state: JSON.stringify(readState(app)).length,
  heap: measureHeap(),
});

/** The three largest fields of the state, which tell where to look. */
const findLargest = (app: App) =>
  Object.entries(readState(app))
    .flatMap(([slice, fields]) =>
      Object.entries(fields ?? {}).map(([name, value]) => ({
        name: `${slice}.${name}`,
        size: JSON.stringify(value ?? null).length,
      })),
    )
    .sort((one, other) => other.size - one.size)
    .slice(0, 3)
    .map(({ name, size }) => `${name} ${size}`)
    .join(', ');

/** Compares quiet moments of one run of the app: without orders, nothing may be left of those that went. */
export class GrowthWatch {
  /** By run and account. */
  private readonly first = new Map<string, Sizes>();

  constructor(private readonly findings: Findings) {}

  /** `run` names the run and the account. */
  compare(app: App, run: string, timers: number) {
    const sizes = measure(app, timers);
    const first = this.first.get(run);
    if (!first) return void this.first.set(run, sizes);
    this.findings.cases.growth += 1;
    for (const name of ['timers', 'listeners', 'state', 'heap'] as const) {
      if (sizes[name] <= first[name] + slack[name]) continue;
      const where = name === 'state' ? `: ${findLargest(app)}` : '';
      this.findings.add('growth', `${name}: ${first[name]} at first, ${sizes[name]} now${where}`);
    }
  }
}
