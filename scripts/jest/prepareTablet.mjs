import { buildAndroidApp, buildTablet } from '../lib/androidRun.mjs';
import { requireBuilt } from '../lib/webBuild.mjs';

/** Before the runs on a scripted tablet, also when only one is run: the Android app as its sources stand now. */
export default async (_, { rootDir }) => {
  process.chdir(rootDir);
  requireBuilt(await buildAndroidApp());
  await buildTablet();
};
