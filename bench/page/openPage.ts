import type { Browser, Page } from 'playwright-core';

/** The tablet on a counter. */
const VIEWPORT = { width: 1280, height: 800 };

/** A page in a fresh profile, with nothing kept from earlier ones. */
export const openPage = async (browser: Browser): Promise<Page> => {
  const context = await browser.newContext({ viewport: VIEWPORT, hasTouch: true });
  // The compiler of these files wraps functions in this helper, which pages lack.
  await context.addInitScript('globalThis.__name = (value) => value');
  return context.newPage();
};
