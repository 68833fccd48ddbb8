import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { during, fail, failWith, runForSystem, runTool } from './terminal.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ADVICE = 'Install Chromium or Chrome, or set CHROMIUM_PATH to its executable.';

const { env } = process;

/** On macOS and Windows, browsers are not on PATH. */
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  `${env.ProgramFiles}/Google/Chrome/Application/chrome.exe`,
  `${env.LOCALAPPDATA}/Google/Chrome/Application/chrome.exe`,
];

const isExecutable = (path) => {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

const findInstalled = () => {
  const onPath = (env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [...onPath, ...USUAL_PLACES].find(isExecutable);
};

/** Returns the path of Playwright's browser. Throws if it wasn't downloaded or doesn't start, for lack of system libraries. */
const findPlaywrightsBrowser = async () => {
  // Imported here, because the packages may not have been installed when this module was loaded.
  const { chromium } = await import('playwright-core');
  const executablePath = chromium.executablePath();
  const browser = await chromium.launch({ executablePath });
  await browser.close();
  return executablePath;
};

const download = () => {
  // Playwright tries five times, so without a connection this takes almost a minute.
  const settings = { PLAYWRIGHT_DOWNLOAD_CONNECTION_TIMEOUT: '10000' };
  return runTool('playwright-core/cli.js', ['install', '--no-shell', 'chromium'], { env: settings, capture: true });
};

const isRootOnDebian = () => process.getuid?.() === 0 && existsSync('/etc/debian_version');

const runApt = async () => {
  const quiet = { DEBIAN_FRONTEND: 'noninteractive' };
  await runForSystem('apt-get', ['update'], quiet);
  return runForSystem('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet);
};

/** The relevant line of Playwright's long error messages. */
const REASON = /error while loading.*|^Error: .*/m;

const installChromium = async () => {
  const { output } = await download();
  try {
    return await findPlaywrightsBrowser();
  } catch ({ message }) {
    // Debian's package also installs the libraries.
    const errors = isRootOnDebian() ? (await runApt()).output : output + message;
    const advice = `Chromium could not be installed automatically. ${ADVICE}`;
    return findInstalled() ?? failWith(advice, REASON.exec(errors)?.[0] ?? errors);
  }
};

/** Returns the path of a Chromium for the browser tests, and installs one if there is none. */
export const provideChromium = async () => {
  const chosen = env.CHROMIUM_PATH;
  if (chosen && !isExecutable(chosen)) fail(`CHROMIUM_PATH is not an executable file: ${chosen}`);
  const path = chosen || findInstalled();
  if (path) return path;
  return findPlaywrightsBrowser().catch(() =>
    during('Installing Chromium for the browser tests (a minute or two, once)…', installChromium),
  );
};
