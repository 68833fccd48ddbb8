import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { Day, Outcome, Task } from './thread';
import { type FindingKind, kinds } from './watch/Findings';
import { tablets } from './world/shifts';

const startedAt = performance.now();
const getSeconds = () => Math.round((performance.now() - startedAt) / 1000);

const readNumber = (name: string, usual: number) => {
  const value = Number(process.env[name] || usual);
  if (value > 0) return value;
  console.error(`✖ ${name} must be a number above 0, not "${process.env[name]}".`);
  process.exit(1);
};

const write = (name: string, ...figures: (string | number)[]) =>
  console.log(name.padEnd(52), ...figures.map((figure) => String(figure).padStart(9)));

const sum = (figures: number[]) => figures.reduce((total, figure) => total + figure, 0);

/**
 * The other checks find nothing on a tablet that takes no orders. Each accepted order prints a receipt, so these are counted. In a
 * short run, one trouble can last for the first 30 orders.
 */
const hasMissedMost = ({ totals: { orders, receipts } }: Day) => orders > 2 * receipts + 30;

const runTablet = (task: Task, onDay: (day: Day) => void) =>
  new Promise<Outcome>((resolve, reject) => {
    const thread = new Worker(join(__dirname, 'thread.js'), { workerData: task });
    thread.on('message', (message: Day | Outcome) => {
      if (!('counts' in message)) return onDay(message);
      resolve(message);
      void thread.terminate();
    });
    thread.on('error', reject);
    thread.on('exit', () => reject(new Error('The thread of a tablet ended without a result')));
  });

const run = async () => {
  const seed = readNumber('SEED', 1 + Math.floor(999_999 * Math.random()));
  const [days, hours] = [readNumber('DAYS', 7), readNumber('HOURS', 24)];
  console.log(`SEED=${seed}: days of ${hours} hours, on ${tablets.length} tablets in parallel
`);
  write('a tablet up to …', 'orders', 'commands', 'receipts', 'starts', 'MB', 'seconds');

  const latest: Day[] = [];
  const runs = tablets.map((_, tablet) =>
    runTablet({ tablet, seed, days, hours }, (day) => {
      latest[tablet] = day;
      const { orders, commands, receipts, starts } = day.totals;
      write(day.name, orders, commands, receipts, starts, day.megabytes, getSeconds());
    }),
  );
  const outcomes = await Promise.all(runs);
  const total = (name: keyof Day['totals']) => sum(latest.map(({ totals }) => totals[name]));
  write('together', total('orders'), total('commands'), total('receipts'), total('starts'));

  console.log(`\n${outcomes.flatMap(({ reports }) => reports.map((report) => `${report}\n\n`)).join('')}`);
  const count = (of: 'counts' | 'cases', kind: FindingKind) => sum(outcomes.map((outcome) => outcome[of][kind]));
  const all = Object.keys(kinds) as FindingKind[];
  for (const kind of all) write(kinds[kind], count('counts', kind), `of ${count('cases', kind)}`);
  const idleTablets = latest.filter(hasMissedMost).length;
  write('tablets that missed most of their orders', idleTablets, `of ${latest.length}`);
  return idleTablets > 0 || all.some((kind) => count('counts', kind) > 0) ? 1 : 0;
};

run().then(
  (code) => {
    // `process.exit` would lose output that a pipe hasn't taken yet.
    process.exitCode = code;
  },
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
