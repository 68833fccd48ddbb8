import type { Page } from 'playwright-core';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { openKitchen } from '../Kitchen';
import { median } from '../median';
import { measureEffort } from '../page/measureEffort';
import { readMemory } from '../page/readMemory';

const YEAR = { orders: 50_000, days: 365 };
const LOADED = 2000;
const PAGE_SIZE = 20;
const ROUNDS = 9;
const LONGEST_FRAME_MS = 50;
const MOST_TIMES_THE_FLOOR = 1.05;
const MB = 1_000_000;
const LIST = 'screens.OrderHistory.list.list';

const countPages = (page: Page) => {
  const pages = { count: 0 };
  page.on('response', (response) => {
    if (response.url().includes('getOrderHistoryDetails2')) pages.count += 1;
  });
  return pages;
};

/** A hand on the wheel; more pages come as the end comes near. */
const scroll = async (page: Page, distance: number) => {
  for (let turn = 0; turn < 40; turn += 1) {
    await page.mouse.wheel(0, distance / 40);
    await page.waitForTimeout(16);
  }
};

/** An owner reads back through a busy year, and leaves. */
export const measureHistory = async (bench: Bench): Promise<Figure[]> => {
  const { page, letPass, close } = await openKitchen(bench, undefined, YEAR);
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

  // What is there anyway counts before as well as after: what the screens are made of, what the test tool adds to the page,
  // and the crash reporter, which comes when the start is over.
  await visit(() => list.evaluate(() => {}));
  await letPass(60);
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
  const frame = { unit: 'ms', floor: first, floorIs: 'paging through the first few hundred' } as const;
  const aim = { of: 'app', most: LONGEST_FRAME_MS } as const;
  return [
    { name: `paging on, ${among}: longest frame`, app: paging, ...frame, aim },
    { name: `scrolling back, ${among}: longest frame`, app: scrolling, ...frame, aim },
    {
      name: 'data in memory after the history was left',
      unit: 'MB',
      app: memoryAfter,
      floor: memoryBefore,
      floorIs: 'before it was read',
      aim: { of: 'ratio', most: MOST_TIMES_THE_FLOOR },
    },
  ];
};
