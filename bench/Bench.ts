import type { Browser } from 'playwright-core';

/** Shared by all measurements: the browser, and the folders of the builds. */
export interface Bench {
  browser: Browser;
  app: { web: string; android: string };
  /** Builds of the almost empty app, whose figures are the lowest that this app could reach. */
  baseline: { web: string; android: string };
}
