import { BOTH_SIZES } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { leaveSettings, openSettings } from './support/settings';
import { waitForRing, waitForSilence } from './support/sounds';

const MINUTE = 60;
const PRINTER = 'SIM:kitchen';
const printerRow = `screens.PrinterScreen.discoveryContent.printer.${PRINTER}`;

test.each(BOTH_SIZES)(
  'in %s a new order rings until staff come, is accepted, printed, cooked and handed over',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport);
    const { page, press, letPass, errors } = kitchen;
    const { operator } = kitchen.sandbox;
    const pressId = (testId: string) => page.getByTestId(testId).click();
    /** In portrait, the order has to be opened again after each step. */
    const pressInOrder = async (name: string) => {
      await pressId('screens.OrderManagement.OrderListRow');
      await press(name);
    };
    /** Does something that prints, and gives what came out of the printer. */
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
    await letPass(MINUTE);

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

    await letPass(15 * MINUTE);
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
