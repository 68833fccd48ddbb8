/** `npm run soak`: a simulated week of orders, troubles and restarts, in minutes. */
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { buildSoak } from './lib/soakBuild.mjs';
import { run } from './lib/terminal.mjs';

begin(`npm run soak: the app takes orders for a simulated week, while lines break, the platform fails and tablets restart.
It counts what must never happen, and fails when it did. It takes some minutes; HOURS=3 makes its days shorter, DAYS=1 lets
each tablet work for one only. SEED=1234 repeats a run.`);
await install();
const { code } = await run([process.execPath, '--expose-gc', await buildSoak()]);
process.exit(code);
