// Runs one tablet. Each tablet has its own thread, because its fake clock replaces the global timers.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Script } from 'node:vm';
import { parentPort, workerData } from 'node:worker_threads';
import type { StartApp } from './app/startApp';
import { Kitchen, type Totals } from './Kitchen';
import type { Counts } from './watch/Findings';
import { tablets } from './world/shifts';

const HOUR_MS = 3_600_000;

export interface Task {
  /** Index in the list of `tablets`. */
  tablet: number;
  seed: number;
  /** How many of the tablet's days to run at most, and the length of each. */
  days: number;
  hours: number;
}

export interface Day {
  name: string;
  totals: Totals;
  megabytes: number;
}

export interface Outcome {
  counts: Counts;
  cases: Counts;
  reports: string[];
}

const path = join(__dirname, 'app.js');
const script = new Script(`(function (require, module, exports) {${readFileSync(path, 'utf8')}\n})`, {
  filename: path,
});
const ownNames = new Set(Reflect.ownKeys(globalThis));

/** Loads the app's bundle as in a new process. It removes the globals of earlier runs, which would keep these in memory. */
const loadApp = (): StartApp => {
  for (const name of Reflect.ownKeys(globalThis)) if (!ownNames.has(name)) Reflect.deleteProperty(globalThis, name);
  const module: { exports: { startApp?: StartApp } } = { exports: {} };
  script.runInThisContext()(require, module, module.exports);
  if (!module.exports.startApp) throw new Error(`${path} does not export the app`);
  return module.exports.startApp;
};

const measureMemory = () => {
  globalThis.gc?.();
  return Math.round(process.memoryUsage().heapUsed / 1e6);
};

const post = (message: Day | Outcome) => parentPort?.postMessage(message);

const work = async ({ tablet, seed, days, hours }: Task) => {
  const kitchen = new Kitchen(seed + tablet, loadApp);
  await kitchen.open();
  for (const { name, account, restarts } of tablets[tablet]?.slice(0, days) ?? []) {
    if (account) await kitchen.change(account);
    await kitchen.work(hours * HOUR_MS, restarts);
    post({ name, totals: kitchen.count(), megabytes: measureMemory() });
  }
  const { counts, cases, reports } = kitchen.watches.findings;
  post({ counts, cases, reports });
};

void work(workerData);
