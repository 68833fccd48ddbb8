/** `npm start`: everything that is needed to see the app work, from a fresh clone on. */
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { readPort, requireFreePort } from './lib/port.mjs';
import { startCompanions } from './lib/startCompanions.mjs';
import { buildWebApp, requireBuilt } from './lib/webBuild.mjs';

begin(`npm start: shows the app on a platform of its own. PORT chooses its port, HOST=0.0.0.0 lets other devices in.`);
await requireFreePort(readPort());
await install();
requireBuilt(await buildWebApp());

startCompanions([{ args: ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts'] }]);
