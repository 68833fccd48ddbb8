import type { Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { type Kitchen, openKitchen } from '../Kitchen';
import { median } from '../median';
import { type Effort, FRAME_AIM, measureEffort } from '../page/measureEffort';
import { openPage } from '../page/openPage';
import { FETCH, isResponseTo, POLL } from '../page/paths';

const ORDERS = 200;
const CHANGES = 20;
const ROUNDS = ORDERS / CHANGES;
const QUIET_MS = 1000;
/** The time between a poll and the changes, which come shortly before the next poll. */
const BEFORE_POLL_MS = 3500;

/** The members of React's internal tree that are read here. */
interface Fiber {
  tag: number;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/**
 * Runs in the page before React. Takes the place of React's developer tools, which are notified of every update even in
 * production builds, and counts the components that rendered. It costs nothing before `startCounting`.
 */
const installRenderCounter = () => {
  const DID_WORK = 1;
  const COMPONENTS = [0, 1, 11, 14, 15];
  let count: number | undefined;

  const countBelow = (parent: Fiber): number => {
    let found = 0;
    // React rendered nothing below a component whose children are the same object as before.
    for (let fiber = parent.alternate?.child === parent.child ? null : parent.child; fiber; fiber = fiber.sibling) {
      found += Number(COMPONENTS.includes(fiber.tag) && (fiber.flags & DID_WORK) > 0) + countBelow(fiber);
    }
    return found;
  };

  Object.assign(window, {
    startCounting: () => {
      count = 0;
    },
    endCounting: () => count,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount() {},
      onCommitFiberRoot(_renderer: number, root: { current: Fiber }) {
        if (count !== undefined) count += countBelow(root.current);
      },
    },
  });
};

/** Returns how many components rendered while `act` ran. */
const countRenders = async (page: Page, act: () => Promise<unknown>) => {
  await page.evaluate('startCounting()');
  await act();
  return page.evaluate<number>('endCounting()');
};

/** Makes 20 changes, and lets `measure` watch the page until it is idle again. */
type Round = <Result>(measure: (act: () => Promise<unknown>) => Promise<Result>) => Promise<Result>;

/** Counting renders takes time itself, so it has its own round after the timed ones. */
const repeat = async (page: Kitchen['page'], round: Round) => {
  const efforts: Effort[] = [];
  for (let done = 1; done < ROUNDS; done += 1) efforts.push(await round((act) => measureEffort(page, act)));
  return {
    script: median(efforts.map(({ script }) => script)),
    longestFrame: median(efforts.map(({ longestFrame }) => longestFrame)),
    renders: await round((act) => countRenders(page, act)),
  };
};

const addOrders = ({ sandbox, providerId }: Kitchen) =>
  Array.from({ length: ORDERS }, () => {
    const { order_id } = sandbox.operator.addOrder({ provider_id: providerId, delivery_type: 'takeaway' });
    sandbox.operator.moveOrder({ order_id, state: 'preparing' });
    return order_id;
  });

const measureApp = async (bench: Bench) => {
  let cooking: number[] = [];
  const kitchen = await openKitchen(bench, (opened) => {
    cooking = addOrders(opened);
    return opened.page.addInitScript(installRenderCounter);
  });
  const { page, sandbox } = kitchen;
  await kitchen.fastForward(60);
  const result = await repeat(page, async (measure) => {
    await page.waitForResponse(isResponseTo(POLL));
    await page.waitForTimeout(BEFORE_POLL_MS);
    // Spread over the whole list, so that some of them are visible.
    const ready = cooking.filter((_, index) => index % Math.round(cooking.length / CHANGES) === 0);
    cooking = cooking.filter((order_id) => !ready.includes(order_id));
    for (const order_id of ready) sandbox.operator.moveOrder({ order_id, state: 'waiting_pickup' });
    return measure(async () => {
      await page.waitForResponse(isResponseTo(FETCH));
      await page.waitForTimeout(QUIET_MS);
    });
  });
  await kitchen.close();
  return result;
};

const measureBaseline = async ({ browser, baseline }: Bench) => {
  const sandbox = await startSandbox({ webRoot: baseline.web });
  const page = await openPage(browser);
  await page.addInitScript(installRenderCounter);
  await page.goto(`${sandbox.url}/?list`);
  await page.getByText('0').first().waitFor();
  const result = await repeat(page, (measure) =>
    measure(async () => {
      await page.evaluate(() => window.postMessage('change'));
      await page.waitForTimeout(QUIET_MS);
    }),
  );
  await page.context().close();
  await sandbox.close();
  return result;
};

export const measureChanges = async (bench: Bench): Promise<Figure[]> => {
  const app = await measureApp(bench);
  const baseline = await measureBaseline(bench);
  const toFigure = (what: keyof typeof app, rest: Pick<Figure, 'name' | 'unit' | 'aim'>): Figure => ({
    app: app[what],
    baseline: baseline[what],
    baselineIs: `as many changes in a bare list of ${ORDERS} rows`,
    ...rest,
  });
  const poll = `a poll with ${CHANGES} changes among ${ORDERS} orders`;
  return [
    toFigure('script', { name: `${poll}: script time`, unit: 'ms' }),
    toFigure('renders', { name: `${poll}: components rendered`, unit: '' }),
    toFigure('longestFrame', {
      name: `${poll}: longest frame`,
      unit: 'ms',
      aim: FRAME_AIM,
    }),
  ];
};
