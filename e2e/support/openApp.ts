import { mkdirSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';
import { type Sandbox, type SandboxOptions, startSandbox } from '../../sandbox/startSandbox';

/** The sizes of a tablet on a counter and of a phone. */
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
  /** Uncaught errors of the page. */
  errors: string[];
}

interface Options extends SandboxOptions {
  /** Runs before the page loads anything. */
  prepare?(page: Page): Promise<void>;
  /** For pages that load slowly on purpose. */
  waitUntil?: 'commit';
}

let browser: Browser | undefined;
const opened: (OpenApp & { loggedErrors: string[] })[] = [];
const MAX_LOGGED_ERRORS = 10;

/** Opens the built web app in a new browser profile, with its own sandbox. `WEB_ROOT` selects another build. */
export const openApp = async (
  viewport = LANDSCAPE,
  { prepare, waitUntil, ...options }: Options = {},
): Promise<OpenApp> => {
  browser ??= await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const sandbox = await startSandbox({ webRoot: process.env.WEB_ROOT, hasNetworkDelays: true, ...options });
  const context = await browser.newContext({ viewport, hasTouch: true });
  const page = await context.newPage();
  const app = { page, sandbox, errors: [] as string[], loggedErrors: [] as string[] };
  page.on('pageerror', (error) => {
    app.errors.push(error.message);
    app.loggedErrors.push(error.stack ?? error.message);
  });
  // Errors that the app's error boundaries catch are only logged to the console.
  page.on('console', (message) => message.type() === 'error' && app.loggedErrors.push(message.text()));
  opened.push(app);
  await prepare?.(page);
  await page.goto(sandbox.url, { waitUntil });
  return app;
};

interface Runner {
  currentlyRunningTest?: { errors: readonly unknown[] };
}

/**
 * Hooks can't ask Jest whether the test has failed, so this reads the internal state of its runner. If a new version of Jest
 * no longer has that state, every test counts as failed.
 */
const hasTestFailed = () => {
  const key = Object.getOwnPropertySymbols(globalThis).find(({ description }) => description === 'JEST_STATE_SYMBOL');
  const runner: Runner = key ? Reflect.get(globalThis, key) : {};
  return runner.currentlyRunningTest?.errors.length !== 0;
};

/** Takes a screenshot of each open page, and lists its errors: a time-out alone doesn't explain a failure. */
const describePages = async () => {
  mkdirSync(PICTURES, { recursive: true });
  const name = (expect.getState().currentTestName ?? 'test').replace(/\W+/g, '-');
  const descriptions = opened.map(async ({ page, loggedErrors }, index) => {
    const path = `${PICTURES}/${name}-${index + 1}.png`;
    const isTaken = await page.screenshot({ path }).then(
      () => true,
      () => false,
    );
    const picture = isTaken ? `The page looked like ${path}` : 'The page could not be pictured';
    return [`${picture}. Its own errors: ${loggedErrors.length || 'none'}`, ...loggedErrors.slice(-MAX_LOGGED_ERRORS)];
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
  // Jest shows this error below the failure itself. Its own stack trace would not help.
  if (description) throw Object.assign(new Error(description), { stack: description });
});

afterAll(async () => {
  await browser?.close();
  browser = undefined;
});
