import type { Locator } from 'playwright-core';
import { BOTH_SIZES, LANDSCAPE, PORTRAIT } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { leaveSettings, openSettings } from './support/settings';
import { waitForRing, waitForSilence } from './support/sounds';
import { findMiddle, tapQuickly } from './support/tapQuickly';

const MINUTE = 60;
const PRINTER = 'SIM:kitchen';
const printerRow = `screens.PrinterScreen.discoveryContent.printer.${PRINTER}`;

test.each(BOTH_SIZES)(
  'in %s a new order rings until staff come, is accepted, printed, cooked and handed over',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport);
    const { page, press, fastForward, errors } = kitchen;
    const { operator } = kitchen.sandbox;
    const pressId = (testId: string) => page.getByTestId(testId).click();
    /** After each step, the order has to be opened again. */
    const pressInOrder = async (name: string) => {
      await pressId('screens.OrderManagement.OrderListRow');
      await press(name);
    };
    /** Runs an action that prints, and returns the printed job as JSON. */
    const print = async (act: () => Promise<void>) => {
      await Promise.all([page.waitForResponse('**/sandbox/printers/jobs'), act()]);
      return JSON.stringify(operator.readPrintJobs().at(-1));
    };

    operator.setPrinter({ target: 'sunmi', status: 'ready' });
    await openSettings(kitchen, 'printer');
    await pressId('screens.PrinterScreen.toggle');
    await pressId('screens.PrinterScreen.automaticPrinting');
    await pressId(printerRow);
    await page.getByTestId(`${printerRow}-selected`).waitFor();
    await leaveSettings(kitchen, 'printer');
    await fastForward(MINUTE);

    const order = kitchen.placeOrder({ delivery_type: 'takeaway' });
    await waitForRing(page);
    await press('New Orders');
    await waitForSilence(page);
    await page.getByText(`Order ${order.reference}`).waitFor();
    expect(await print(() => press('Accept'))).toContain(`order #${order.reference}`);
    await kitchen.waitForState(order, 'accepted');

    await pressId('screens.OrderManagement.OrderListRow');
    expect(await print(() => pressId('print-order-receipt'))).toContain(`order #${order.reference}`);
    operator.setPrinter({ target: PRINTER, status: 'no_paper' });
    await pressId('print-order-receipt');
    const alert = page.getByRole('alertdialog', { name: 'out of paper' });
    await alert.waitFor();
    await page.keyboard.press('Enter');
    await alert.waitFor({ state: 'detached' });

    await fastForward(15 * MINUTE);
    await press('Ready For Pickup');
    await kitchen.waitForState(order, 'waiting_pickup');
    await pressInOrder('Picked up');
    await kitchen.waitForState(order, 'picked_up');
    await page.getByText('You have no active orders').waitFor();

    await openSettings(kitchen, 'profile');
    await pressId('screens.Profile.logOut');
    await page.getByTestId('screens.Login.view').waitFor();
    expect(errors).toEqual([]);
  },
);

/** Pauses between taps, in milliseconds. */
const PACES = [500, 150, 300];

test.each(BOTH_SIZES)(
  'in %s ten orders are accepted with quick double taps: each is accepted once, and only while it is on the screen',
  async (_, viewport) => {
    const { page, sandbox, find, placeOrder, waitForState, errors } = await openKitchen(viewport);
    const waiting = new Map(
      Array.from({ length: 10 }, () => placeOrder({ delivery_type: 'takeaway', item_count: 1 })).map((order) => [
        order.reference,
        order,
      ]),
    );
    const tapOn = async (target: Locator, taps: number, pace: number) => {
      // Waits until the target stands still, as staff would.
      const locate = async () => {
        await target.click({ trial: true });
        return Array(taps).fill(await findMiddle(target));
      };
      await locate();
      await tapQuickly(page, locate, pace);
    };
    const rows = page.getByTestId('screens.OrderManagement.OrderListRow');
    const readTitle = () => page.getByTestId('components.OrderCard.Header.client.title').innerText({ timeout: 5000 });
    let lastTitle = '';
    /** Like staff, it taps again if nothing has opened: a list that has just been sorted ignores taps for a moment. */
    const openNextOrder = async (taps: number, pace: number): Promise<string> => {
      const next = new RegExp(`#(${[...waiting.keys()].join('|')})`);
      await tapOn(rows.filter({ hasText: next }).first(), taps, pace);
      const title = await readTitle().catch(() => lastTitle);
      return title === lastTitle ? openNextOrder(taps, pace) : title;
    };
    const seen: number[] = [];
    await find('10 Unaccepted orders').waitFor();
    await tapOn(find('10 Unaccepted orders'), 2, 150);
    while (waiting.size > 0) {
      const pace = PACES[waiting.size % PACES.length] ?? 0;
      const taps = waiting.size === 10 ? 6 : 2;
      const title = await (seen.length > 0 ? openNextOrder(taps, pace) : readTitle());
      const order = waiting.get(title.replace('Order ', ''));
      if (!order) throw new Error(`${title} was accepted before`);
      await tapOn(find('Accept'), taps, pace);
      await waitForState(order, 'accepted');
      if (viewport === LANDSCAPE) await find('Ready For Pickup').waitFor();
      else await rows.first().click({ trial: true });
      waiting.delete(order.reference);
      seen.push(order.order_id);
      lastTitle = title;
    }
    const accepted = sandbox.operator.readLog({ operation: 'acceptOrder2' }).map(({ request }) => request);
    expect(accepted).toMatchObject(seen.map((order_id) => ({ order_id })));
    expect(errors).toEqual([]);
  },
);

test('two quick taps beside the open menu close it, and do not accept the order below', async () => {
  const { page, sandbox, find, press, placeOrder } = await openKitchen(LANDSCAPE);
  placeOrder();
  await press('1 Unaccepted order');
  const accept = await findMiddle(find('Accept and start preparing'));
  await press('Menu');
  await find('Settings').click({ trial: true });
  await tapQuickly(page, () => [accept, accept], 500);
  await find('Accept and start preparing').waitFor();
  expect(sandbox.operator.readLog({ operation: 'acceptOrder2' })).toEqual([]);
});

test.each(BOTH_SIZES)(
  'in %s a double tap on an alert does not accept the order below, and tapping on does nothing but accept it',
  async (_, viewport) => {
    const { page, sandbox, find, press, fastForward, placeOrder } = await openKitchen(viewport);
    const countCommands = () =>
      ['acceptOrder2' as const, 'finishPreparation2' as const].map(
        (operation) => sandbox.operator.readLog({ operation }).length,
      );
    const placeAndTap = async (taps: number) => {
      await fastForward(MINUTE);
      placeOrder({ delivery_type: 'takeaway' });
      await page.getByTestId('screens.IncomingOrderModal').click({ trial: true });
      await tapQuickly(page, () => Array(taps).fill(accept), 450);
    };
    placeOrder({ delivery_type: 'takeaway' });
    await press('1 Unaccepted order');
    const accept = await findMiddle(find('Accept'));
    if (viewport === PORTRAIT) await press('Back');
    await press('Menu');
    await find('Settings').click({ trial: true });
    await placeAndTap(2);
    await find('Accept').waitFor();
    expect(countCommands()).toEqual([0, 0]);
    await placeAndTap(10);
    expect(countCommands()).toEqual([1, 0]);
  },
);

test('an order can get a cooking time and be accepted while its help is open', async () => {
  const { press, placeOrder, waitForState } = await openKitchen(LANDSCAPE);
  const order = placeOrder({ delivery_type: 'takeaway' });
  await press('1 Unaccepted order');
  await press('Other');
  await press('Get help');
  await press('20', 'radio');
  await press('Accept order');
  await waitForState(order, 'accepted');
});
