import { getHeapCodeStatistics } from 'node:v8';
import type { App } from '../app/App';
import type { Findings } from './Findings';

interface Sizes {
  timers: number;
  listeners: number;
  /** Length of the state as JSON. */
  state: number;
  /** Megabytes of data after a garbage collection. */
  heap: number;
}

/**
 * Growth that isn't counted as a leak. On the first day, the log of the findings and the modules that the app loads lazily
 * take seven megabytes. The second day adds hardly one.
 */
const tolerance: Sizes = { timers: 3, listeners: 3, state: 3000, heap: 9 };

/** Without the compiled code: the engine adds some during the first hours, and how much depends on the machine. */
const measureHeap = () => {
  globalThis.gc?.();
  const { code_and_metadata_size, bytecode_and_metadata_size } = getHeapCodeStatistics();
  return Math.round((process.memoryUsage().heapUsed - code_and_metadata_size - bytecode_and_metadata_size) / 1e5) / 10;
};

/** Without the slices that grow and shrink normally: queued events, and the notifications that staff looked at last. */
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

/** The three largest fields of the state, where the leak probably is. */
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

/** Checks for memory leaks: compares the app's size at moments without orders, when nothing may be left of earlier ones. */
export class GrowthWatch {
  private readonly first = new Map<string, Sizes>();

  constructor(private readonly findings: Findings) {}

  /** `run` identifies the run of the app and the account. Only sizes of the same run are compared. */
  compare(app: App, run: string, timers: number) {
    const sizes = measure(app, timers);
    const first = this.first.get(run);
    if (!first) return void this.first.set(run, sizes);
    this.findings.cases.growth += 1;
    for (const name of ['timers', 'listeners', 'state', 'heap'] as const) {
      if (sizes[name] <= first[name] + tolerance[name]) continue;
      const where = name === 'state' ? `: ${findLargest(app)}` : '';
      this.findings.add('growth', `${name}: ${first[name]} at first, ${sizes[name]} now${where}`);
    }
  }
}
