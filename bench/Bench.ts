import type { Browser } from 'playwright-core';

/** What every measurement is made with: the browser, and the folders of what was built. */
export interface Bench {
  browser: Browser;
  app: { web: string; android: string };
  /** The almost empty app, built in the same way. */
  floor: { web: string; android: string };
}
