import type { Page } from 'playwright-core';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { type Kitchen, openKitchen } from '../Kitchen';
import { isAnswerTo, POLL } from '../page/paths';

const MB = 1_000_000;
const FEW = 100;
const MANY = 10_000;
const POLL_EVERY_SECONDS = 4;
/** Logs and other bounded records fill up in the first hours. */
const MOST_TIMES_THE_FLOOR = 1.2;

/** Megabytes that scripts hold once all waste is gone. */
const readHeap = async (page: Page) => {
  const session = await page.context().newCDPSession(page);
  // What only finalizers let go of is gone after the next round.
  for (let round = 0; round < 3; round += 1) await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / MB;
};

const countPolls = ({ page }: Kitchen) => {
  const polls = { count: 0 };
  page.on('response', (response) => {
    if (isAnswerTo(POLL)(response)) polls.count += 1;
  });
  return polls;
};

export const measureMemory = async (bench: Bench): Promise<Figure[]> => {
  const kitchen = await openKitchen(bench);
  const polls = countPolls(kitchen);
  const readAfter = async (wanted: number) => {
    while (polls.count < wanted) {
      const seconds = Math.min(wanted - polls.count, FEW) * POLL_EVERY_SECONDS;
      await kitchen.letPass(seconds);
    }
    return readHeap(kitchen.page);
  };
  const floor = await readAfter(FEW);
  const app = await readAfter(MANY);
  await kitchen.close();
  return [
    {
      name: `memory after ${MANY.toLocaleString('en-US')} polls`,
      unit: 'MB',
      app,
      floor,
      floorIs: `the same app after ${FEW} polls`,
      aim: { of: 'ratio', most: MOST_TIMES_THE_FLOOR },
    },
  ];
};
