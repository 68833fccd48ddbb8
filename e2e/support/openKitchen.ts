import type { Locator, Page } from 'playwright-core';
import type { Past } from '../../sandbox/content/openAccount';
import type { OrderOptions } from '../../sandbox/content/orderOptions';
import { LANDSCAPE, type OpenApp, openApp } from './openApp';
import { signIn } from './signIn';
import { showSounds } from './sounds';

export interface PlacedOrder {
  order_id: number;
  /** What staff call it. */
  reference: string;
}

export interface Kitchen extends OpenApp {
  providerIds: number[];
  /** The control of that name that staff can use now. */
  find(name: string, role?: 'button' | 'radio'): Locator;
  /** Presses that button as soon as it can be pressed. */
  press(name: string): Promise<void>;
  /** Lets time pass at once, in the app and on the platform. Otherwise it passes as ever. */
  letPass(seconds: number): Promise<void>;
  /** An eater orders something, from the first restaurant unless another one is named. */
  placeOrder(options?: OrderOptions & { provider_id?: number }): PlacedOrder;
  /** Waits until the platform, too, has the order in this state. */
  waitForState(order: PlacedOrder, state: string): Promise<void>;
}

const findOrder = ({ sandbox }: OpenApp, id: number) =>
  sandbox.operator
    .readOverview()
    .accounts.flatMap(({ providers }) => providers.flatMap(({ orders }) => orders))
    .find(({ order_id }) => order_id === id);

const MOMENT_MS = 50;
const LONGEST_WAIT_MS = 20_000;

/** The app on the counter of a kitchen of its own, with somebody signed in. */
export const openKitchen = async (
  viewport = LANDSCAPE,
  kind: 'test' | 'group' = 'test',
  past?: Past,
): Promise<Kitchen> => {
  let ahead = 0;
  const prepare = async (page: Page) => {
    await page.clock.install();
    await page.addInitScript(showSounds);
  };
  const app = await openApp(viewport, { clock: { now: () => Date.now() + ahead }, prepare });
  const { username, provider_ids: providerIds } = app.sandbox.operator.addAccount({ kind, past });
  await signIn(app, username);
  await app.page.getByTestId('v2.home').waitFor();
  const inReach = app.page.locator(':not([inert] *)');
  const find: Kitchen['find'] = (name, role = 'button') =>
    app.page.getByRole(role, { name, exact: true, disabled: false }).and(inReach);
  return {
    ...app,
    providerIds,
    find,
    press: (name) => find(name).click(),
    async letPass(seconds) {
      ahead += seconds * 1000;
      await app.page.clock.fastForward(seconds * 1000);
    },
    placeOrder({ provider_id = providerIds[0] ?? 0, ...options } = {}) {
      const { order_id } = app.sandbox.operator.addOrder({ provider_id, ...options });
      return { order_id, reference: findOrder(app, order_id)?.reference ?? '' };
    },
    async waitForState({ order_id }, state) {
      const isThere = () => findOrder(app, order_id)?.provider_state === state;
      for (const end = Date.now() + LONGEST_WAIT_MS; !isThere() && Date.now() < end; ) {
        await new Promise((resolve) => setTimeout(resolve, MOMENT_MS));
      }
      expect(findOrder(app, order_id)?.provider_state).toBe(state);
    },
  };
};

const MOST_TABS = 30;

/** Presses a control as somebody does who has no mouse and no finger: the focus walks there. */
export const pressByKeyboard =
  ({ find, page }: Pick<Kitchen, 'find' | 'page'>) =>
  async (...control: Parameters<Kitchen['find']>) => {
    const target = find(...control);
    await target.waitFor();
    const hasFocus = () => target.evaluate((element) => element === document.activeElement);
    for (let tabs = 0; tabs < MOST_TABS && !(await hasFocus()); tabs++) await page.keyboard.press('Tab');
    expect(await hasFocus()).toBe(true);
    await page.keyboard.press('Enter');
  };
