import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { during, fail, failWith, runForSystem, runTool } from './terminal.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ADVICE = 'Install Chromium or Chrome, or set CHROMIUM_PATH to its program.';

const { env } = process;

/** On macOS and Windows, browsers are not on PATH. */
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  `${env.ProgramFiles}/Google/Chrome/Application/chrome.exe`,
  `${env.LOCALAPPDATA}/Google/Chrome/Application/chrome.exe`,
];

const isProgram = (path) => {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

const findInstalled = () => {
  const onPath = (env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [...onPath, ...USUAL_PLACES].find(isProgram);
};

/** Playwright's own browser. Throws where it wasn't downloaded or doesn't start: a bare Linux lacks libraries that it needs. */
const startPlaywrightsOwn = async () => {
  // The packages may have been installed only a moment ago.
  const { chromium } = await import('playwright-core');
  const executablePath = chromium.executablePath();
  const browser = await chromium.launch({ executablePath });
  await browser.close();
  return executablePath;
};

const download = () => {
  // It tries five times, so that a dead line takes most of a minute.
  const settings = { PLAYWRIGHT_DOWNLOAD_CONNECTION_TIMEOUT: '10000' };
  return runTool('playwright-core/cli.js', ['install', '--no-shell', 'chromium'], { env: settings, capture: true });
};

const isRootOnDebian = () => process.getuid?.() === 0 && existsSync('/etc/debian_version');

const runApt = async () => {
  const quiet = { DEBIAN_FRONTEND: 'noninteractive' };
  await runForSystem('apt-get', ['update'], quiet);
  return runForSystem('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet);
};

/** What matters in a long complaint of Playwright's. */
const REASON = /error while loading.*|^Error: .*/m;

const installChromium = async () => {
  const { output } = await download();
  try {
    return await startPlaywrightsOwn();
  } catch ({ message }) {
    // Debian's own package brings all that it needs.
    const complaint = isRootOnDebian() ? (await runApt()).output : output + message;
    const advice = `Chromium could not be installed by itself. ${ADVICE}`;
    return findInstalled() ?? failWith(advice, REASON.exec(complaint)?.[0] ?? complaint);
  }
};

/** The path of a Chromium for the browser tests; installs one where none is found. */
export const provideChromium = async () => {
  const chosen = env.CHROMIUM_PATH;
  if (chosen && !isProgram(chosen)) fail(`CHROMIUM_PATH names no program: ${chosen}`);
  const path = chosen || findInstalled();
  if (path) return path;
  return startPlaywrightsOwn().catch(() =>
    during('Installing Chromium for the browser tests (a minute or two, once)…', installChromium),
  );
};
