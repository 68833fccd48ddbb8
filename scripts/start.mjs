/** `npm start`: installs, builds and serves the app, together with a sandbox platform. */
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { readPort, requireFreePort } from './lib/port.mjs';
import { startCompanions } from './lib/startCompanions.mjs';
import { buildWebApp, requireBuilt } from './lib/webBuild.mjs';

begin(
  `npm start: serves the app and a sandbox platform. PORT chooses the port, HOST=0.0.0.0 lets other devices connect.`,
);
await requireFreePort(readPort());
await install();
requireBuilt(await buildWebApp());

startCompanions([{ args: ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts'] }]);
