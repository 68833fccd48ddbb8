import { startSandbox } from '../../sandbox/startSandbox';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { median } from '../median';
import { markWhenShown, readMark } from '../page/marks';
import { openPage } from '../page/openPage';

/** A single one is off by a tenth. */
const RUNS = 25;
const MOST_TIMES_THE_FLOOR = 3;

/** Milliseconds from asking for the page to the first text field on the screen; that of the app is its login screen. */
const load = async ({ browser }: Bench, url: string, slowedBy: number) => {
  const page = await openPage(browser);
  try {
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowedBy });
    await page.addInitScript(markWhenShown, { name: 'start', selector: 'input' });
    await page.goto(url);
    return await readMark(page, 'start');
  } finally {
    await page.context().close();
  }
};

const compare = async (bench: Bench, urls: { app: string; floor: string }, slowedBy: number) => {
  const times: { app: number[]; floor: number[] } = { app: [], floor: [] };
  // By turns, so that both meet the same machine.
  for (let run = 0; run < RUNS; run += 1) {
    times.floor.push(await load(bench, urls.floor, slowedBy));
    times.app.push(await load(bench, urls.app, slowedBy));
  }
  return { app: median(times.app), floor: median(times.floor) };
};

export const measureStart = async (bench: Bench): Promise<Figure[]> => {
  const [app, floor] = await Promise.all([
    startSandbox({ webRoot: bench.app.web }),
    startSandbox({ webRoot: bench.floor.web }),
  ]);
  const urls = { app: app.url, floor: floor.url };
  const shared = {
    unit: 'ms',
    floorIs: 'almost empty app',
    aim: { of: 'ratio', most: MOST_TIMES_THE_FLOOR },
  } as const;
  const figures = [
    { name: 'page load to login screen', ...shared, ...(await compare(bench, urls, 1)) },
    { name: 'the same, processor slowed 4 times', ...shared, ...(await compare(bench, urls, 4)) },
  ];
  await Promise.all([app.close(), floor.close()]);
  return figures;
};
