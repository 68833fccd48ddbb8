/** `npm start`: everything that is needed to see the app work, from a fresh clone on. */
import { spawn } from 'node:child_process';
import { install } from './lib/install.mjs';
import { buildWebApp } from './lib/webBuild.mjs';

process.chdir(new URL('..', import.meta.url).pathname);
await install();
await buildWebApp();

const sandbox = spawn(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts'], { stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => sandbox.kill(signal));
sandbox.on('exit', (code) => process.exit(code ?? 0));
