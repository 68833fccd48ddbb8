import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { during, fail, failWith, runForSystem } from './terminal.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ADVICE = 'Install Chromium or Chrome, or set CHROMIUM_PATH to its program.';

const isProgram = (path) => {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

const findOnPath = () =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => NAMES.map((name) => join(folder, name)))
    .find(isProgram);

const isRootOnDebian = () => process.getuid?.() === 0 && existsSync('/etc/debian_version');

const runApt = async () => {
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  await runForSystem('apt-get', ['update'], env);
  return runForSystem('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], env);
};

const installOnDebian = async () => {
  const { code, output } = await during('Installing Chromium for the browser tests (once)…', runApt);
  if (code !== 0) failWith(`Chromium could not be installed by itself. ${ADVICE}`, output);
};

/** The path of a Chromium for the browser tests; installs one where that can be done without asking. */
export const provideChromium = async () => {
  const chosen = process.env.CHROMIUM_PATH;
  if (chosen && !isProgram(chosen)) fail(`CHROMIUM_PATH names no program: ${chosen}`);
  if (!chosen && !findOnPath() && isRootOnDebian()) await installOnDebian();
  const path = chosen ?? findOnPath();
  if (!path) fail(`The browser tests find no browser. ${ADVICE}`);
  return path;
};
