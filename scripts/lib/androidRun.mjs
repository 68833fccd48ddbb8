import { readFileSync, rmSync } from 'node:fs';
import { readModuleSpecs } from './moduleSpecs.mjs';
import { exportWhenChanged } from './webBuild.mjs';

/** Where e2e/android/support/openTablet.ts looks. */
const FOLDER = '.cache/android-run';

/** Exports the Android app as JavaScript, unless that was done from the same sources. Answers how it went. */
export const buildAndroidApp = () =>
  exportWhenChanged('android', `${FOLDER}/app`, 'Building the Android app…', ['--no-minify', '--no-bytecode']);

/** Puts the scripted tablet together. */
export const buildTablet = async () => {
  // The packages may have been installed only a moment ago.
  const { build } = await import('esbuild');
  // A new file: a linked copy of this folder keeps its own.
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
