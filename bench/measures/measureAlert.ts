import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { type Kitchen, openBlankPage, openKitchen } from '../Kitchen';
import { median } from '../median';
import { markWhenShown, readMark } from '../page/marks';
import { FETCH, POLL } from '../page/paths';

const RUNS = 9;
/** Measured so far: 16 to 59 ms. */
const MAX_MS = 100;
const ALERT = '[data-testid="screens.IncomingOrderModal"]';
/** The app shows no alert for new orders while staff are using it. */
const IDLE_SECONDS = 60;

/** Runs in the page: marks the time when a sound starts. */
const markSounds = () => {
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function (this: HTMLMediaElement) {
    this.addEventListener('playing', () => performance.mark('sound'), { once: true });
    return play.call(this);
  };
};

interface OrderRequest {
  url: string;
  headers: Record<string, string>;
  body: string;
  sound: string;
}

/** Runs in a blank page: fetches an order, shows a line of text and plays the sound, which any app has to do at least. */
const ringInBlankPage = async ({ url, headers, body, sound }: OrderRequest) => {
  const started = performance.now();
  await (await fetch(url, { method: 'POST', headers, body })).json();
  document.body.append('New order');
  const ring = new Audio(sound);
  const heard = new Promise<number>((resolve) => {
    ring.addEventListener('playing', () => resolve(performance.now() - started));
  });
  void ring.play();
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  return { alert: performance.now() - started, sound: await heard };
};

/** Milliseconds from the response to the poll that lists a new order. */
interface Delays {
  alert: number;
  sound: number;
}

const clearEntries = () => {
  performance.clearMarks();
  performance.clearResourceTimings();
};

const readLastResponse = (path: string) =>
  performance
    .getEntriesByType('resource')
    .filter(({ name }) => name.includes(path))
    .map((entry) => (entry as PerformanceResourceTiming).responseEnd)
    .at(-1) ?? Number.NaN;

/** Places an order, and measures the alert after the next poll. */
const ringInApp = async ({ page, sandbox, providerId, fastForward }: Kitchen): Promise<Delays> => {
  await fastForward(IDLE_SECONDS);
  await page.evaluate(clearEntries);
  await page.evaluate(markWhenShown, { name: 'alert', selector: ALERT });
  const { order_id } = sandbox.operator.addOrder({ provider_id: providerId, delivery_type: 'takeaway' });
  const [alert, sound] = [await readMark(page, 'alert'), await readMark(page, 'sound')];
  const polled = await page.evaluate(readLastResponse, POLL);
  await page.locator(ALERT).tap();
  sandbox.operator.moveOrder({ order_id, state: 'picked_up' });
  return { alert: alert - polled, sound: sound - polled };
};

const repeat = async (ring: () => Promise<Delays>) => {
  const runs: Delays[] = [];
  for (let run = 0; run < RUNS; run += 1) runs.push(await ring());
  return { alert: median(runs.map(({ alert }) => alert)), sound: median(runs.map(({ sound }) => sound)) };
};

export const measureAlert = async (bench: Bench): Promise<Figure[]> => {
  const sounds: string[] = [];
  const kitchen = await openKitchen(bench, ({ page }) => {
    page.on('request', (request) => request.url().endsWith('.wav') && sounds.push(request.url()));
    return page.addInitScript(markSounds);
  });
  const fetching = kitchen.page.waitForRequest((request) => request.url().includes(FETCH));
  const app = await repeat(() => ringInApp(kitchen));

  const request = await fetching;
  const [sound = ''] = sounds;
  const order: OrderRequest = { url: request.url(), headers: request.headers(), body: request.postData() ?? '', sound };
  const blank = await openBlankPage(kitchen);
  const baseline = await repeat(() => blank.evaluate(ringInBlankPage, order));
  await kitchen.close();

  const toFigure = (name: string, what: keyof Delays): Figure => ({
    name,
    unit: 'ms',
    app: app[what],
    baseline: baseline[what],
    baselineIs: 'the same request, a line and the sound in a blank page',
    aim: { of: 'app', most: MAX_MS },
  });
  return [toFigure('poll response to alert on screen', 'alert'), toFigure('poll response to first sound', 'sound')];
};
