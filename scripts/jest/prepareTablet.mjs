import { buildAndroidApp, buildTablet } from '../lib/androidRun.mjs';
import { requireBuilt } from '../lib/webBuild.mjs';

/** Runs before the Android tests: builds the app if its sources have changed, and the fake tablet. */
export default async (_, { rootDir }) => {
  process.chdir(rootDir);
  requireBuilt(await buildAndroidApp());
  await buildTablet();
};
