import { startSandbox } from '../../sandbox/startSandbox';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { median } from '../median';
import { markWhenShown, readMark } from '../page/marks';
import { openPage } from '../page/openPage';

/** Many, because single loads differ by a tenth. */
const RUNS = 25;
/** Measured so far: 2.8 to 3.2, and with a slowed processor 2.2 to 3.2. */
const MAX_RATIO = 3.6;

/** Returns the time from the request for the page until its first text field is shown, in milliseconds. */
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

const compare = async (bench: Bench, urls: { app: string; baseline: string }, slowedBy: number) => {
  const times: { app: number[]; baseline: number[] } = { app: [], baseline: [] };
  // Alternating, so that other load on the machine affects both.
  for (let run = 0; run < RUNS; run += 1) {
    times.baseline.push(await load(bench, urls.baseline, slowedBy));
    times.app.push(await load(bench, urls.app, slowedBy));
  }
  return { app: median(times.app), baseline: median(times.baseline) };
};

export const measureStart = async (bench: Bench): Promise<Figure[]> => {
  const [app, baseline] = await Promise.all([
    startSandbox({ webRoot: bench.app.web }),
    startSandbox({ webRoot: bench.baseline.web }),
  ]);
  const urls = { app: app.url, baseline: baseline.url };
  const shared = {
    unit: 'ms',
    baselineIs: 'almost empty app',
    aim: { of: 'ratio', most: MAX_RATIO },
  } as const;
  const figures = [
    { name: 'page load to login screen', ...shared, ...(await compare(bench, urls, 1)) },
    { name: 'the same, processor slowed 4 times', ...shared, ...(await compare(bench, urls, 4)) },
  ];
  await Promise.all([app.close(), baseline.close()]);
  return figures;
};
