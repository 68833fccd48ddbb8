/** `npm run dev`: the app with hot reloading, against a sandbox platform of its own. */
import { spawn } from 'node:child_process';
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { readPort, requireFreePort } from './lib/port.mjs';
import { quietExpo } from './lib/webBuild.mjs';

begin('npm run dev: the app with hot reloading. PORT chooses the port of its platform; the app takes the next one.');
const PORT = readPort();
const APP_PORT = PORT + 1;
const APP_URL = `http://127.0.0.1:${APP_PORT}`;
await requireFreePort(PORT);
await requireFreePort(APP_PORT);
await install();

const clientEnv = JSON.stringify({ API_URL_SCHEME: 'http', API_URL_SUFFIX: `127.0.0.1:${PORT}` });
const { CI: _, ...expoEnvironment } = quietExpo;
const start = (args, env = {}) =>
  // A group of its own, so that the server's helpers end with it.
  spawn(process.execPath, args, { stdio: 'inherit', detached: true, env: { ...process.env, ...env } });

const children = [
  start(['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts'], { PORT: String(PORT), APP_URL }),
  start(['node_modules/expo/bin/cli', 'start', '--web', '--port', String(APP_PORT)], {
    ...expoEnvironment,
    EXPO_UNSTABLE_HEADLESS: '1',
    BROWSER: 'none',
    CLIENT_ENV: clientEnv,
  }),
];

const end = (code) => {
  for (const child of children) {
    try {
      process.kill(-child.pid, 'SIGTERM');
    } catch {
      // It has ended already.
    }
  }
  process.exit(code);
};
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => end(0));
for (const child of children) child.on('exit', (code) => end(code ?? 0));
