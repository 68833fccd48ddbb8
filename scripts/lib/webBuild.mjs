import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fail, runTool, step } from './terminal.mjs';

const SOURCES = ['src', 'public', 'app.json', 'babel.config.json', 'metro.config.js', 'package-lock.json'];
const STAMP = 'dist/.web-sources';

const listFiles = (path) =>
  statSync(path).isDirectory() ? readdirSync(path).flatMap((name) => listFiles(join(path, name))) : [path];

/** A fingerprint of everything that goes into the web app. */
const getFingerprint = () => {
  const hash = createHash('sha256');
  for (const file of SOURCES.flatMap(listFiles).sort()) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
};

/** Expo looks for its own tools and news on the network unless it is told not to. */
export const quietExpo = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

export const exportApp = async (platform, folder, extraArgs = []) => {
  rmSync(folder, { recursive: true, force: true });
  const args = ['export', '--platform', platform, '--output-dir', folder, ...extraArgs];
  const { code, output } = await runTool('expo/bin/cli', args, { env: quietExpo, capture: true });
  if (code !== 0) fail(`The ${platform} app could not be built:\n${output.trim().split('\n').slice(-40).join('\n')}`);
};

/** Builds the web app into dist/web, unless what stands there was made from the same sources. */
export const buildWebApp = async () => {
  const fingerprint = getFingerprint();
  const isFresh = existsSync('dist/web/index.html') && existsSync(STAMP) && readFileSync(STAMP, 'utf8') === fingerprint;
  if (isFresh) return;
  step('Building the web app (a minute or two when anything changed)…');
  rmSync(STAMP, { force: true });
  await exportApp('web', 'dist/web');
  mkdirSync('dist', { recursive: true });
  writeFileSync(STAMP, fingerprint);
};
