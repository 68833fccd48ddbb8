import { loadApp } from './loadApp';
import { runSoak, type Totals } from './runSoak';
import { kinds } from './watch/Findings';
import { shifts } from './world/shifts';

const readRealTime = performance.now.bind(performance);
const startedAt = readRealTime();
const random = Math.floor(1_000_000 * Math.random());

const readNumber = (name: string, usual: number) => {
  const value = Number(process.env[name] || usual);
  if (value > 0) return value;
  console.error(`✖ ${name} must be a number above 0, not "${process.env[name]}".`);
  process.exit(1);
};

const write = (...columns: (string | number)[]) => {
  const [name = '', ...figures] = columns;
  console.log(String(name).padEnd(30), ...figures.map((figure) => String(figure).padStart(9)));
};

const writeTotals = (name: string, { orders, commands, receipts, starts, megabytes }: Totals) =>
  write(name, orders, commands, receipts, starts, megabytes, Math.round((readRealTime() - startedAt) / 1000));

const run = async () => {
  const seed = readNumber('SEED', random);
  const hours = readNumber('HOURS', 24);
  const days = readNumber('DAYS', shifts.length);
  console.log(`SEED=${seed}: ${Math.min(days, shifts.length)} days of ${hours} hours\n`);
  write('so far', 'orders', 'commands', 'receipts', 'starts', 'MB', 'seconds');
  const { counts, reports } = await runSoak({ seed, days, hours, loadApp, onDay: writeTotals });
  console.log(`\n${[...reports, ''].join('\n\n')}`);
  for (const [kind, name] of Object.entries(kinds)) write(name, counts[kind as keyof typeof kinds]);
  return Object.values(counts).some((count) => count > 0) ? 1 : 0;
};

// Should everything stand still, the process would end as if all were well.
process.exitCode = 1;
run().then(process.exit, (error) => {
  console.error(error);
  process.exit(1);
});
