import { BOTH_SIZES } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { leaveSettings, openSettings } from './support/settings';

const KITCHEN = 'SIM:kitchen';
const kitchenRow = `screens.PrinterScreen.discoveryContent.printer.${KITCHEN}`;

test.each(BOTH_SIZES)(
  'receipts in %s: chosen in the settings, printed by themselves and by hand, until the paper is out',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport);
    const { page, errors } = kitchen;
    const { operator } = kitchen.sandbox;
    const press = (testId: string) => page.getByTestId(testId).click();
    /** Presses, and gives what came out of the printer for it. */
    const print = async (testId: string) => {
      await Promise.all([page.waitForResponse('**/sandbox/printers/jobs'), press(testId)]);
      return JSON.stringify(operator.readPrintJobs().at(-1));
    };

    operator.setPrinter({ target: 'sunmi', status: 'ready' });
    await openSettings(kitchen, 'printer');
    await press('screens.PrinterScreen.toggle');
    await press('screens.PrinterScreen.automaticPrinting');
    await press(kitchenRow);
    await page.getByTestId(`${kitchenRow}-selected`).waitFor();
    await leaveSettings(kitchen, 'printer');

    const { reference } = kitchen.placeOrder();
    await press('screens.OrderManagement.OrderNotificationUnaccepted');
    expect(await print('components.OrderCard.ActionButtonsContainer.actionBtn')).toContain(`order #${reference}`);

    await press('screens.OrderManagement.OrderListRow');
    expect(await print('print-order-receipt')).toContain(`order #${reference}`);
    operator.setPrinter({ target: KITCHEN, status: 'no_paper' });
    await press('print-order-receipt');
    const alert = page.getByRole('alertdialog', { name: 'out of paper' });
    await alert.waitFor();
    await page.keyboard.press('Enter');
    await alert.waitFor({ state: 'detached' });

    if (await page.getByTestId('navigation.orderBackBtn').isVisible()) await press('navigation.orderBackBtn');
    await openSettings(kitchen, 'profile');
    await press('screens.Profile.logOut');
    await page.getByTestId('screens.Login.view').waitFor();
    expect(errors).toEqual([]);
  },
);
