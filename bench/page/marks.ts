import type { Page } from 'playwright-core';

/** Runs in the page: marks the moment at which the first element that fits is on the screen. */
export const markWhenShown = ({ name, selector }: { name: string; selector: string }) => {
  const observer = new MutationObserver(() => {
    if (!document.querySelector(selector)) return;
    observer.disconnect();
    // What was changed before a frame is painted when the first task after it runs.
    requestAnimationFrame(() => setTimeout(() => performance.mark(name)));
  });
  observer.observe(document, { childList: true, subtree: true });
};

/** Waits for a mark; answers the milliseconds from the page's beginning to it. */
export const readMark = async (page: Page, name: string) => {
  const mark = await page.waitForFunction((wanted) => performance.getEntriesByName(wanted)[0]?.startTime, name);
  return (await mark.jsonValue()) ?? Number.NaN;
};
