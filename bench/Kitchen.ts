import type { Page } from 'playwright-core';
import { signIn } from '../e2e/support/signIn';
import type { Past } from '../sandbox/content/openAccount';
import { type Sandbox, startSandbox } from '../sandbox/startSandbox';
import type { Bench } from './Bench';
import { installClock } from './page/installClock';
import { openPage } from './page/openPage';

/** The app in a browser, signed in to a test account without orders. */
export interface Kitchen {
  page: Page;
  sandbox: Sandbox;
  providerId: number;
  /** Fast-forwards the clocks of the app and the platform. */
  fastForward(seconds: number): Promise<void>;
  close(): Promise<void>;
}

/** The two clocks must not lie far apart, or the app would correct its own. */
const LONGEST_JUMP_SECONDS = 120;

/** `prepare` runs before the page loads the app. */
export const openKitchen = async (
  { browser, app }: Bench,
  prepare?: (kitchen: Kitchen) => Promise<unknown>,
  past?: Past,
): Promise<Kitchen> => {
  let ahead = 0;
  const sandbox = await startSandbox({ webRoot: app.web, clock: { now: () => Date.now() + ahead } });
  const page = await openPage(browser);
  const { username, provider_ids } = sandbox.operator.addAccount({ past });
  const kitchen: Kitchen = {
    page,
    sandbox,
    providerId: provider_ids[0] ?? 0,
    async fastForward(seconds) {
      for (let rest = seconds; rest > 0; rest -= LONGEST_JUMP_SECONDS) {
        const milliseconds = 1000 * Math.min(rest, LONGEST_JUMP_SECONDS);
        await page.evaluate(`fastForward(${milliseconds})`);
        ahead += milliseconds;
      }
    },
    async close() {
      await page.context().close();
      await sandbox.close();
    },
  };
  await page.addInitScript(installClock);
  await prepare?.(kitchen);
  await page.goto(sandbox.url);
  await signIn({ page, sandbox, errors: [] }, username);
  await page.getByTestId('v2.home').waitFor();
  return kitchen;
};

/** Opens an empty page of the same origin. */
export const openBlankPage = async ({ page, sandbox }: Kitchen) => {
  const blank = await page.context().newPage();
  const url = `${sandbox.url}/blank`;
  await blank.route(url, (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
  await blank.goto(url);
  return blank;
};
