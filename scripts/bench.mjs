/** `npm run bench`: measures the app's speed, size and memory, and compares each figure with a baseline. */
import { resolve } from 'node:path';
import { begin } from './lib/begin.mjs';
import { provideChromium } from './lib/chromium.mjs';
import { install } from './lib/install.mjs';
import { during, runTool } from './lib/terminal.mjs';
import { buildWebApp, exportApp, quietExpo, requireBuilt } from './lib/webBuild.mjs';

const BUILDS = '.cache/bench';

/** The settings of the almost empty app never change, so that the ratios of different versions can be compared. */
const BASELINE = { android: quietExpo, web: { ...quietExpo, EXPO_UNSTABLE_LIVE_BINDINGS: '0' } };

/** The exporter resolves relative paths from the exported app's folder. */
const exportEmptyApp = (platform, folder) => {
  const args = ['export', '--platform', platform, '--output-dir', resolve(folder), 'bench/emptyApp'];
  return runTool('expo/bin/cli', args, { env: BASELINE[platform], capture: true });
};

begin(`npm run bench: measures start, sizes, alerts, a busy list and memory, each compared with a baseline (about eight minutes).
It exits with 1 when an aim is missed. CHROMIUM_PATH chooses the browser.`);
await install();
const chromium = await provideChromium();
requireBuilt(await buildWebApp());
requireBuilt(await during('Building the Android bundle…', () => exportApp('android', `${BUILDS}/android`)));
await during('Building an almost empty app to compare with…', async () => {
  requireBuilt(await exportEmptyApp('web', `${BUILDS}/emptyWeb`));
  requireBuilt(await exportEmptyApp('android', `${BUILDS}/emptyAndroid`));
});
const { code } = await runTool('tsx/dist/cli.mjs', ['bench/main.ts'], { env: { CHROMIUM_PATH: chromium } });
process.exit(code);
