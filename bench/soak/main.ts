import { loadApp } from './loadApp';
import { runSoak } from './runSoak';

const seed = Number(process.env.SEED ?? 1);
const now = performance.now.bind(performance);
const start = now();
runSoak({
  seed,
  hours: Number(process.env.HOURS ?? 2),
  loadApp,
  onShift: (text) => console.log(`${((now() - start) / 1000).toFixed(1)} s`, text),
}).then(
  (result) => {
    console.log(result.findings.reports.join('\n\n'));
    console.log(result.findings.counts, result.orders, result.commands, result.receipts);
    process.exit(0);
  },
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
