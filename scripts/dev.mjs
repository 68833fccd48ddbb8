/** `npm run dev`: the app with hot reloading, and a sandbox platform for it. */
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { readPort, requireFreePort } from './lib/port.mjs';
import { startCompanions } from './lib/startCompanions.mjs';
import { quietExpo } from './lib/webBuild.mjs';

begin('npm run dev: the app with hot reloading. PORT chooses the port of its platform; the app takes the next one.');
const PORT = readPort();
const APP_PORT = PORT + 1;
const APP_URL = `http://127.0.0.1:${APP_PORT}`;
await requireFreePort(PORT);
await requireFreePort(APP_PORT);
await install();

const API_HOST = `127.0.0.1:${PORT}`;
const clientEnv = JSON.stringify({
  API_URL_SCHEME: 'http',
  API_URL_SUFFIX: API_HOST,
  API_LIVE_URL: `http://${API_HOST}`,
  API_PRELIVE_URL: `http://${API_HOST}`,
});
const { CI: _, ...expoEnvironment } = quietExpo;
startCompanions([
  { args: ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts'], env: { PORT: String(PORT), APP_URL } },
  {
    // Otherwise other devices on the network could read the source code.
    args: ['node_modules/expo/bin/cli', 'start', '--web', '--localhost', '--port', String(APP_PORT)],
    env: { ...expoEnvironment, EXPO_UNSTABLE_HEADLESS: '1', BROWSER: 'none', CLIENT_ENV: clientEnv },
  },
]);
