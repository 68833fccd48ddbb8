import type { Page } from 'playwright-core';

/** Runs in the page: sets a performance mark when the first element that matches the selector is painted. */
export const markWhenShown = ({ name, selector }: { name: string; selector: string }) => {
  const observer = new MutationObserver(() => {
    if (!document.querySelector(selector)) return;
    observer.disconnect();
    // A task that an animation frame queues runs after that frame was painted.
    requestAnimationFrame(() => setTimeout(() => performance.mark(name)));
  });
  observer.observe(document, { childList: true, subtree: true });
};

/** Waits for a mark, and returns its time in milliseconds since the page was opened. */
export const readMark = async (page: Page, name: string) => {
  const mark = await page.waitForFunction((wanted) => performance.getEntriesByName(wanted)[0]?.startTime, name);
  return (await mark.jsonValue()) ?? Number.NaN;
};
