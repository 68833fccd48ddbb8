import type { Page } from 'playwright-core';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { openKitchen } from '../Kitchen';
import { median } from '../median';
import { FRAME_AIM, measureEffort } from '../page/measureEffort';
import { readMemory } from '../page/readMemory';

const YEAR = { orders: 50_000, days: 365 };
const LOADED = 2000;
const PAGE_SIZE = 20;
const ROUNDS = 9;
/** Measured so far: 1.00 to 1.01. */
const MAX_RATIO = 1.05;
const MB = 1_000_000;
const LIST = 'screens.OrderHistory.list.list';

const countPages = (page: Page) => {
  const pages = { count: 0 };
  page.on('response', (response) => {
    if (response.url().includes('getOrderHistoryDetails2')) pages.count += 1;
  });
  return pages;
};

/** Scrolls as with a mouse wheel. The list loads more pages when its end comes near. */
const scroll = async (page: Page, distance: number) => {
  for (let turn = 0; turn < 40; turn += 1) {
    await page.mouse.wheel(0, distance / 40);
    await page.waitForTimeout(16);
  }
};

/** Scrolls through 2,000 past orders of a year with 50,000, and leaves the page. */
export const measureHistory = async (bench: Bench): Promise<Figure[]> => {
  const { page, fastForward, close } = await openKitchen(bench, undefined, YEAR);
  const pages = countPages(page);
  const list = page.getByTestId(LIST);
  const visit = async (act: () => Promise<void>) => {
    await page.getByTestId('v2.menuButton').click();
    await page.getByTestId('screens.OrderHistory.title').click();
    await list.waitFor();
    await act();
    await page.getByTestId('navigation.orderHistoryBackBtn').click();
    await list.waitFor({ state: 'detached' });
  };
  const measureRounds = async (distance: number) => {
    const frames: number[] = [];
    for (let done = 0; done < ROUNDS; done += 1) {
      frames.push((await measureEffort(page, () => scroll(page, distance))).longestFrame);
    }
    return median(frames);
  };

  // The first visit loads the code of the screen and of the test tool, and the crash reporter loads after a while. All of this
  // has to be in memory before the first measurement.
  await visit(() => list.evaluate(() => {}));
  await fastForward(60);
  await page.waitForTimeout(500);
  const memoryBefore = (await readMemory(page)) / MB;
  let first = Number.NaN;
  let paging = Number.NaN;
  let scrolling = Number.NaN;
  await visit(async () => {
    await list.hover();
    first = await measureRounds(2 * PAGE_SIZE * 77);
    while (pages.count * PAGE_SIZE < LOADED) {
      await list.evaluate((element) => {
        element.scrollTop = element.scrollHeight;
      });
      await page.waitForTimeout(20);
    }
    paging = await measureRounds(2 * PAGE_SIZE * 77);
    scrolling = await measureRounds(-2 * PAGE_SIZE * 77);
  });
  const memoryAfter = (await readMemory(page)) / MB;
  await close();

  const among = `of ${LOADED.toLocaleString('en-US')} past orders`;
  const frame = {
    unit: 'ms',
    baseline: first,
    baselineIs: 'paging through the first few hundred',
    aim: FRAME_AIM,
  } as const;
  return [
    { name: `paging on, ${among}: longest frame`, app: paging, ...frame },
    { name: `scrolling back, ${among}: longest frame`, app: scrolling, ...frame },
    {
      name: 'data in memory after the history was left',
      unit: 'MB',
      app: memoryAfter,
      baseline: memoryBefore,
      baselineIs: 'before it was read',
      aim: { of: 'ratio', most: MAX_RATIO },
    },
  ];
};
