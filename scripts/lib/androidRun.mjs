import { readFileSync, rmSync } from 'node:fs';
import { readModuleSpecs } from './moduleSpecs.mjs';
import { exportWhenChanged } from './webBuild.mjs';

/** e2e/android/support/openTablet.ts reads the files from here. */
const FOLDER = '.cache/android-run';

/** Exports the Android app as JavaScript if its sources have changed. Returns the exit code and the output. */
export const buildAndroidApp = () =>
  exportWhenChanged('android', `${FOLDER}/app`, 'Building the Android app…', ['--no-minify', '--no-bytecode']);

/** Bundles the fake tablet. */
export const buildTablet = async () => {
  // Imported here, because the packages may not have been installed when this module was loaded.
  const { build } = await import('esbuild');
  // Creates a new file instead of overwriting the old one, to which a copy of this folder may have a hard link.
  rmSync(`${FOLDER}/native.js`, { force: true });
  await build({
    entryPoints: ['e2e/android/native/index.js'],
    outfile: `${FOLDER}/native.js`,
    bundle: true,
    format: 'iife',
    globalName: 'tablet',
    define: {
      MODULE_SPECS: JSON.stringify(readModuleSpecs()),
      KEEP_ALIVE_SERVICE: JSON.stringify(readFileSync('scripts/android/KeepAliveService.java', 'utf8')),
    },
    logOverride: { 'empty-import-meta': 'silent' },
  });
};
