import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { splitBundle } from './splitBundle.mjs';
import { during, failWith, runTool } from './terminal.mjs';

const SOURCES = [
  'src',
  'public',
  'app.json',
  'app.config.js',
  'babel.config.json',
  'scripts/babel',
  'scripts/lib/splitBundle.mjs',
  'metro.config.js',
  'package-lock.json',
];

export const listFiles = (path) =>
  statSync(path).isDirectory() ? readdirSync(path).flatMap((name) => listFiles(join(path, name))) : [path];

/** A fingerprint of everything that goes into the app. */
const getFingerprint = () => {
  const hash = createHash('sha256');
  for (const file of SOURCES.flatMap(listFiles).sort()) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
};

/** Otherwise Expo would look for updates of its tools. */
export const quietExpo = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

/**
 * For browsers, unused exports are removed. Without live bindings, exports are plain members: as getters, they were a third of
 * all function calls before the first screen.
 */
const forBrowser = {
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
  EXPO_UNSTABLE_LIVE_BINDINGS: '0',
};

const getExportSettings = (platform) => (platform === 'web' ? { ...quietExpo, ...forBrowser } : quietExpo);

/** Returns the exit code and the output. */
export const exportApp = async (platform, folder, options = []) => {
  rmSync(folder, { recursive: true, force: true });
  const args = ['export', '--platform', platform, '--output-dir', folder, ...options];
  const result = await runTool('expo/bin/cli', args, { env: getExportSettings(platform), capture: true });
  if (platform === 'web' && result.code === 0) splitBundle(folder);
  return result;
};

/** Ends the command if a build failed. */
export const requireBuilt = ({ code, output }) => {
  if (code !== 0) failWith('The app could not be built:', output, 40);
};

/** Exports the app if its sources have changed since the last export. Returns the exit code and the output. */
export const exportWhenChanged = async (platform, folder, message, options) => {
  const stamp = join(dirname(folder), `.${platform}-sources`);
  const fingerprint = getFingerprint();
  const isFresh =
    existsSync(join(folder, 'index.html')) && existsSync(stamp) && readFileSync(stamp, 'utf8') === fingerprint;
  if (isFresh) return { code: 0, output: '' };
  rmSync(stamp, { force: true });
  const result = await during(message, () => exportApp(platform, folder, options));
  if (result.code === 0) writeFileSync(stamp, fingerprint);
  return result;
};

/** Builds the web app into dist/web if its sources have changed. */
export const buildWebApp = () =>
  exportWhenChanged('web', 'dist/web', 'Building the web app (a minute or two when anything changed)…');
