import { provideChromium } from '../lib/chromium.mjs';
import { buildWebApp, requireBuilt } from '../lib/webBuild.mjs';

/** Before the first browser test, also when only one is run: the app as its sources stand now, and a browser. */
export default async (_, { rootDir }) => {
  process.chdir(rootDir);
  process.env.CHROMIUM_PATH = await provideChromium();
  if (!process.env.WEB_ROOT) requireBuilt(await buildWebApp());
};
