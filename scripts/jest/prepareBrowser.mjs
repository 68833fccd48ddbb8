import { provideChromium } from '../lib/chromium.mjs';
import { buildWebApp, requireBuilt } from '../lib/webBuild.mjs';

/** Runs before the browser tests: finds or installs a browser, and builds the web app if its sources have changed. */
export default async (_, { rootDir }) => {
  process.chdir(rootDir);
  process.env.CHROMIUM_PATH = await provideChromium();
  if (!process.env.WEB_ROOT) requireBuilt(await buildWebApp());
};
