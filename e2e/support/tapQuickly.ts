import type { Locator, Page } from 'playwright-core';

interface Spot {
  x: number;
  y: number;
}

export const findMiddle = async (target: Locator): Promise<Spot> => {
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to tap');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
};

/** From now on, the page's clock only moves when the test lets it. The platform's responses still arrive. */
export const stopClock = async (page: Page, ahead = 100): Promise<void> => {
  const moment = await page.evaluate((ms) => Date.now() + ms, ahead);
  // On a busy machine, this moment may have passed by now.
  await page.clock.pauseAt(moment).catch(() => stopClock(page, 2 * ahead));
};

/**
 * Taps on one spot after the other. The page's clock only runs between the taps, so that these pauses are exact for the app,
 * however busy the machine is. `locate` is called while the clock stands still, so that nothing moves any more.
 */
export const tapQuickly = async (page: Page, locate: () => Spot[] | Promise<Spot[]>, pace: number) => {
  await stopClock(page);
  for (const { x, y } of await locate()) {
    await page.touchscreen.tap(x, y);
    // The platform's responses take real time.
    await page.waitForTimeout(pace);
    await page.clock.runFor(pace);
  }
  await page.clock.resume();
};
