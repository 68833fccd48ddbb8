/** `npm start`: everything that is needed to see the app work, from a fresh clone on. */
import { spawn } from 'node:child_process';
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { readPort, requireFreePort } from './lib/port.mjs';
import { buildWebApp, requireBuilt } from './lib/webBuild.mjs';

begin(`npm start: shows the app on a platform of its own. PORT chooses its port, HOST=0.0.0.0 lets other devices in.`);
await requireFreePort(readPort());
await install();
requireBuilt(await buildWebApp());

const sandbox = spawn(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts'], { stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => sandbox.kill(signal));
sandbox.on('exit', (code) => process.exit(code ?? 0));
