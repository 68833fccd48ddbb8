import type { StartApp } from './app/startApp';
import { Kitchen, type Totals } from './Kitchen';
import type { Findings } from './watch/Findings';
import type { Shift } from './world/shifts';

const HOUR_MS = 3_600_000;

interface Soak {
  seed: number;
  shifts: readonly Shift[];
  /** Of each shift. */
  hours: number;
  /** Each call gives modules that know of no earlier run. */
  loadApp(): StartApp;
  onDay(name: string, totals: Totals): void;
}

/** Lets one tablet work through its shifts, and answers what was found. */
export const runSoak = async ({ seed, shifts, hours, loadApp, onDay }: Soak): Promise<Findings> => {
  const kitchen = new Kitchen(seed, loadApp);
  await kitchen.open();
  for (const { name, account, restarts } of shifts) {
    if (account) await kitchen.change(account);
    await kitchen.work(hours * HOUR_MS, restarts);
    onDay(name, kitchen.count());
  }
  return kitchen.watches.findings;
};
