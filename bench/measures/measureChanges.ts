import type { Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { type Kitchen, openKitchen } from '../Kitchen';
import { median } from '../median';
import { type Effort, measureEffort } from '../page/measureEffort';
import { openPage } from '../page/openPage';
import { FETCH, isAnswerTo, POLL } from '../page/paths';

const ORDERS = 200;
const CHANGES = 20;
const ROUNDS = ORDERS / CHANGES;
const LONGEST_FRAME_MS = 50;
const QUIET_MS = 1000;
/** From one poll until shortly before the next. */
const BEFORE_POLL_MS = 3500;

/** As much of a component in React's tree as is read here. */
interface Fiber {
  tag: number;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/**
 * Runs in the page, before React does. React tells developer tools about each of its updates, in what is shipped too; they
 * find the components that rendered in this way. Nothing is counted, and nothing slowed down, before `startCounting`.
 */
const installRenderCounter = () => {
  const DID_WORK = 1;
  const COMPONENTS = [0, 1, 11, 14, 15];
  let count: number | undefined;

  const countBelow = (parent: Fiber): number => {
    let found = 0;
    // Where React kept the children, it left all that is below alone.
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

/** How many components rendered while something was done to the page. */
const countRenders = async (page: Page, act: () => Promise<unknown>) => {
  await page.evaluate('startCounting()');
  await act();
  return page.evaluate<number>('endCounting()');
};

/** Brings 20 changes and waits until the page is quiet again; measured by what is handed in. */
type Round = <Result>(measure: (act: () => Promise<unknown>) => Promise<Result>) => Promise<Result>;

/** One round in each ten counts renders, which takes time itself; the others are timed. */
const repeat = async (page: Kitchen['page'], round: Round) => {
  const efforts: Effort[] = [];
  for (let done = 1; done < ROUNDS; done += 1) efforts.push(await round((act) => measureEffort(page, act)));
  return {
    script: median(efforts.map(({ script }) => script)),
    longestFrame: median(efforts.map(({ longestFrame }) => longestFrame)),
    renders: await round((act) => countRenders(page, act)),
  };
};

const cook = ({ sandbox, providerId }: Kitchen) =>
  Array.from({ length: ORDERS }, () => {
    const { order_id } = sandbox.operator.addOrder({ provider_id: providerId, delivery_type: 'takeaway' });
    sandbox.operator.moveOrder({ order_id, state: 'preparing' });
    return order_id;
  });

const measureApp = async (bench: Bench) => {
  let cooking: number[] = [];
  const kitchen = await openKitchen(bench, (opened) => {
    cooking = cook(opened);
    return opened.page.addInitScript(installRenderCounter);
  });
  const { page, sandbox } = kitchen;
  await kitchen.letPass(60);
  const result = await repeat(page, async (measure) => {
    await page.waitForResponse(isAnswerTo(POLL));
    await page.waitForTimeout(BEFORE_POLL_MS);
    // Every so many of them, so that some are in view.
    const ready = cooking.filter((_, index) => index % Math.round(cooking.length / CHANGES) === 0);
    cooking = cooking.filter((order_id) => !ready.includes(order_id));
    for (const order_id of ready) sandbox.operator.moveOrder({ order_id, state: 'waiting_pickup' });
    return measure(async () => {
      await page.waitForResponse(isAnswerTo(FETCH));
      await page.waitForTimeout(QUIET_MS);
    });
  });
  await kitchen.close();
  return result;
};

const measureFloor = async ({ browser, floor }: Bench) => {
  const sandbox = await startSandbox({ webRoot: floor.web });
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
  const floor = await measureFloor(bench);
  const toFigure = (what: keyof typeof app, rest: Pick<Figure, 'name' | 'unit' | 'aim'>): Figure => ({
    app: app[what],
    floor: floor[what],
    floorIs: `as many changes in a bare list of ${ORDERS} rows`,
    ...rest,
  });
  const poll = `a poll with ${CHANGES} changes among ${ORDERS} orders`;
  return [
    toFigure('script', { name: `${poll}: script time`, unit: 'ms' }),
    toFigure('renders', { name: `${poll}: components rendered`, unit: '' }),
    toFigure('longestFrame', {
      name: `${poll}: longest frame`,
      unit: 'ms',
      aim: { of: 'app', most: LONGEST_FRAME_MS },
    }),
  ];
};
