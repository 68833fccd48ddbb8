import { mkdirSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';
import { type Sandbox, type SandboxOptions, startSandbox } from '../../sandbox/startSandbox';
import { hasTestFailed } from './hasTestFailed';

/** The two ways in which the app stands on a counter or lies in a hand. */
export const LANDSCAPE = { width: 1280, height: 800 };
export const PORTRAIT = { width: 390, height: 844 };
export const BOTH_SIZES: [string, typeof LANDSCAPE][] = [
  ['landscape', LANDSCAPE],
  ['portrait', PORTRAIT],
];

jest.setTimeout(120_000);

const PICTURES = '.cache/e2e-pictures';

export interface OpenApp {
  page: Page;
  sandbox: Sandbox;
  /** Errors that the page did not catch. */
  errors: string[];
}

interface Options extends SandboxOptions {
  /** Is done to the page before it loads anything. */
  prepare?(page: Page): Promise<void>;
}

let browser: Browser | undefined;
const opened: OpenApp[] = [];

/** Opens the built web app in a fresh profile, against a platform of its own. `WEB_ROOT` names another build. */
export const openApp = async (viewport = LANDSCAPE, { prepare, ...options }: Options = {}): Promise<OpenApp> => {
  browser ??= await chromium.launch({ executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium' });
  const sandbox = await startSandbox({ webRoot: process.env.WEB_ROOT, ...options });
  const context = await browser.newContext({ viewport, hasTouch: true });
  const page = await context.newPage();
  const app: OpenApp = { page, sandbox, errors: [] };
  page.on('pageerror', (error) => app.errors.push(error.message));
  opened.push(app);
  await prepare?.(page);
  await page.goto(sandbox.url);
  return app;
};

/** What every open page looks like, named after the test. */
const takePictures = async () => {
  mkdirSync(PICTURES, { recursive: true });
  const name = (expect.getState().currentTestName ?? 'test').replace(/\W+/g, '-');
  for (const [index, { page }] of opened.entries()) {
    await page.screenshot({ path: `${PICTURES}/${name}-${index + 1}.png` }).catch(() => {});
  }
};

afterEach(async () => {
  if (hasTestFailed()) await takePictures();
  for (const { page, sandbox } of opened.splice(0)) {
    await page.context().close();
    await sandbox.close();
  }
});

afterAll(async () => {
  await browser?.close();
  browser = undefined;
});
