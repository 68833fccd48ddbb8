import type { Browser, Page } from 'playwright-core';

/** The size of a tablet's screen. */
const VIEWPORT = { width: 1280, height: 800 };

/** Opens a page in a new profile, without storage or cache from earlier ones. */
export const openPage = async (browser: Browser): Promise<Page> => {
  const context = await browser.newContext({ viewport: VIEWPORT, hasTouch: true });
  // The compiler wraps functions in the helper `__name`, which doesn't exist in the page.
  await context.addInitScript('globalThis.__name = (value) => value');
  return context.newPage();
};
