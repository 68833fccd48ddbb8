// Runs one tablet in a thread of its own, since its clock is that of all code around it.
import { parentPort, workerData } from 'node:worker_threads';
import type { Totals } from './Kitchen';
import { loadApp } from './loadApp';
import { runSoak } from './runSoak';
import type { Cases, FindingKind } from './watch/Findings';
import { tablets } from './world/shifts';

export interface Task {
  /** Which of the tablets. */
  tablet: number;
  seed: number;
  /** At most so many of its days, and how long each of them. */
  days: number;
  hours: number;
}

export interface Day {
  name: string;
  totals: Totals;
  megabytes: number;
}

export interface Outcome {
  counts: Record<FindingKind, number>;
  cases: Cases;
  reports: string[];
}

const measureMemory = () => {
  globalThis.gc?.();
  return Math.round(process.memoryUsage().heapUsed / 1e6);
};

const tell = (news: Day | Outcome) => parentPort?.postMessage(news);

const work = async ({ tablet, seed, days, hours }: Task) => {
  const { counts, cases, reports } = await runSoak({
    seed: seed + tablet,
    shifts: tablets[tablet]?.slice(0, days) ?? [],
    hours,
    loadApp,
    onDay: (name, totals) => tell({ name, totals, megabytes: measureMemory() }),
  });
  tell({ counts, cases, reports });
};

void work(workerData);
