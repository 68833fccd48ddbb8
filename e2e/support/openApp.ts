import { mkdirSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';
import { type Sandbox, type SandboxOptions, startSandbox } from '../../sandbox/startSandbox';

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
  /** For a page that is slow to load. */
  waitUntil?: 'commit';
}

let browser: Browser | undefined;
const opened: (OpenApp & { complaints: string[] })[] = [];
const MOST_COMPLAINTS = 10;

/** Opens the built web app in a fresh profile, against a platform of its own. `WEB_ROOT` names another build. */
export const openApp = async (
  viewport = LANDSCAPE,
  { prepare, waitUntil, ...options }: Options = {},
): Promise<OpenApp> => {
  browser ??= await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const sandbox = await startSandbox({ webRoot: process.env.WEB_ROOT, ...options });
  const context = await browser.newContext({ viewport, hasTouch: true });
  const page = await context.newPage();
  const app = { page, sandbox, errors: [] as string[], complaints: [] as string[] };
  page.on('pageerror', (error) => {
    app.errors.push(error.message);
    app.complaints.push(error.stack ?? error.message);
  });
  // What an error guard of the app caught stands only here.
  page.on('console', (message) => message.type() === 'error' && app.complaints.push(message.text()));
  opened.push(app);
  await prepare?.(page);
  await page.goto(sandbox.url, { waitUntil });
  return app;
};

interface Runner {
  currentlyRunningTest?: { errors: readonly unknown[] };
}

/**
 * For hooks, which Jest tells nothing about the test before them. Its runner keeps that under a symbol of its own. Should
 * that ever be gone, every test counts as failed.
 */
const hasTestFailed = () => {
  const key = Object.getOwnPropertySymbols(globalThis).find(({ description }) => description === 'JEST_STATE_SYMBOL');
  const runner: Runner = key ? Reflect.get(globalThis, key) : {};
  return runner.currentlyRunningTest?.errors.length !== 0;
};

/** What each open page looks like and what it complained of: a time-out alone says little. */
const describePages = async () => {
  mkdirSync(PICTURES, { recursive: true });
  const name = (expect.getState().currentTestName ?? 'test').replace(/\W+/g, '-');
  const descriptions = opened.map(async ({ page, complaints }, index) => {
    const path = `${PICTURES}/${name}-${index + 1}.png`;
    const isTaken = await page.screenshot({ path }).then(
      () => true,
      () => false,
    );
    const picture = isTaken ? `The page looked like ${path}` : 'The page could not be pictured';
    return [`${picture}. Its own errors: ${complaints.length || 'none'}`, ...complaints.slice(-MOST_COMPLAINTS)];
  });
  return (await Promise.all(descriptions)).flat().join('\n');
};

const closePages = async () => {
  for (const { page, sandbox } of opened.splice(0)) {
    await page.context().close();
    await sandbox.close();
  }
};

afterEach(async () => {
  const description = hasTestFailed() ? await describePages() : undefined;
  await closePages();
  // Jest shows it below the failure itself; the place of this line would say nothing.
  if (description) throw Object.assign(new Error(description), { stack: description });
});

afterAll(async () => {
  await browser?.close();
  browser = undefined;
});
