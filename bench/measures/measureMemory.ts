import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { type Kitchen, openKitchen } from '../Kitchen';
import { isResponseTo, POLL } from '../page/paths';
import { readMemory } from '../page/readMemory';

const MB = 1_000_000;
const FEW = 100;
const MANY = 10_000;
const POLL_EVERY_SECONDS = 4;
/** Measured so far: 1.03 to 1.04. */
const MAX_RATIO = 1.07;

const countPolls = ({ page }: Kitchen) => {
  const polls = { count: 0 };
  page.on('response', (response) => {
    if (isResponseTo(POLL)(response)) polls.count += 1;
  });
  return polls;
};

/** Fast-forwards through eleven hours without orders. */
export const measureMemory = async (bench: Bench): Promise<Figure[]> => {
  const kitchen = await openKitchen(bench);
  const polls = countPolls(kitchen);
  const readAfter = async (wanted: number) => {
    while (polls.count < wanted) await kitchen.fastForward(Math.min(wanted - polls.count, FEW) * POLL_EVERY_SECONDS);
    return (await readMemory(kitchen.page)) / MB;
  };
  const baseline = await readAfter(FEW);
  const app = await readAfter(MANY);
  await kitchen.close();
  return [
    {
      name: `data in memory after ${MANY.toLocaleString('en-US')} polls`,
      unit: 'MB',
      app,
      baseline,
      baselineIs: `the same app after ${FEW} polls`,
      aim: { of: 'ratio', most: MAX_RATIO },
    },
  ];
};
