import type { Locator, Page } from 'playwright-core';
import type { Past } from '../../sandbox/content/openAccount';
import type { OrderOptions } from '../../sandbox/content/orderOptions';
import { LANDSCAPE, type OpenApp, openApp } from './openApp';
import { signIn } from './signIn';
import { showSounds } from './sounds';

export interface PlacedOrder {
  order_id: number;
  /** The short code that staff see. */
  reference: string;
}

export interface Kitchen extends OpenApp {
  providerIds: number[];
  /** Finds a control by its name, if it is enabled and in reach. */
  find(name: string, role?: 'button' | 'radio'): Locator;
  /** Waits until the control can be pressed and stands still, as staff would, and clicks it. */
  press(...control: Parameters<Kitchen['find']>): Promise<void>;
  /** Fast-forwards the clocks of the app and the platform. Otherwise they run normally. */
  fastForward(seconds: number): Promise<void>;
  /** Creates an order, by default for the account's first restaurant. */
  placeOrder(options?: OrderOptions & { provider_id?: number }): PlacedOrder;
  /** Waits until the order has this state on the platform. */
  waitForState(order: PlacedOrder, state: string): Promise<void>;
}

const findOrder = ({ sandbox }: OpenApp, id: number) =>
  sandbox.operator
    .readOverview()
    .accounts.flatMap(({ providers }) => providers.flatMap(({ orders }) => orders))
    .find(({ order_id }) => order_id === id);

const MOMENT_MS = 50;
const LONGEST_WAIT_MS = 20_000;
/** Longer than anything slides in. */
const SLIDE_MS = 500;

/**
 * Staff wait until a panel has slid in before they tap on it. Playwright can't tell on a busy machine, because the browser then
 * draws frames in which the page's clock, and so the panel, doesn't move.
 */
export const waitUntilStill = async (control: Locator) => {
  await control.waitFor();
  await control.page().clock.runFor(SLIDE_MS);
};

/** Opens the app, and signs in to a new test account. */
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
    async press(...control) {
      await waitUntilStill(find(...control));
      await find(...control).click();
    },
    async fastForward(seconds) {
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

const MAX_TABS = 30;

/** Presses a control by keyboard: Tab until it has the focus, then Enter. */
export const pressByKeyboard =
  ({ find, page }: Pick<Kitchen, 'find' | 'page'>) =>
  async (...control: Parameters<Kitchen['find']>) => {
    const target = find(...control);
    await target.waitFor();
    const hasFocus = () => target.evaluate((element) => element === document.activeElement);
    for (let tabs = 0; tabs < MAX_TABS && !(await hasFocus()); tabs++) await page.keyboard.press('Tab');
    expect(await hasFocus()).toBe(true);
    await page.keyboard.press('Enter');
  };
