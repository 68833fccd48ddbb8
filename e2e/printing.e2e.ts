import { LANDSCAPE, openApp, PORTRAIT } from './support/openApp';
import { signIn } from './support/signIn';

const KITCHEN = 'SIM:kitchen';
const kitchenRow = `screens.PrinterScreen.discoveryContent.printer.${KITCHEN}`;

test.each([
  ['landscape', LANDSCAPE],
  ['portrait', PORTRAIT],
])(
  'receipts in %s: chosen in the settings, printed by themselves and by hand, until the paper is out',
  async (_, viewport) => {
    const app = await openApp(viewport);
    const { page, sandbox, errors } = app;
    const press = (testId: string) => page.getByTestId(testId).click();
    const pressInPortrait = async (testId: string) => viewport === PORTRAIT && press(testId);
    const openSettings = async (entry: string) => {
      await press('v2.menuButton');
      await press('screens.Settings.title');
      await press(`screens.SettingsScreen.list.${entry}`);
    };
    /** Presses, and gives what came out of the printer for it. */
    const print = async (testId: string) => {
      await Promise.all([page.waitForResponse('**/sandbox/printers/jobs'), press(testId)]);
      return JSON.stringify(sandbox.operator.readPrintJobs().at(-1));
    };

    const { username, provider_ids } = sandbox.operator.addAccount();
    sandbox.operator.setPrinter({ target: 'sunmi', status: 'ready' });
    await signIn(app, username);
    await openSettings('printer');
    await press('screens.PrinterScreen.toggle');
    await press('screens.PrinterScreen.automaticPrinting');
    await press(kitchenRow);
    await page.getByTestId(`${kitchenRow}-selected`).waitFor();
    await pressInPortrait('navigation.printerBackBtn');
    await press('navigation.menuBackBtn');

    sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0 });
    await press('screens.OrderManagement.OrderNotificationUnaccepted');
    const receipt = await print('components.OrderCard.ActionButtonsContainer.actionBtn');
    const row = page.getByTestId('screens.OrderManagement.OrderListRow');
    const [reference] = (await row.innerText()).match(/#\w+/) ?? [];
    expect(receipt).toContain(`order ${reference}`);

    await row.click();
    expect(await print('print-order-receipt')).toContain(`order ${reference}`);
    sandbox.operator.setPrinter({ target: KITCHEN, status: 'no_paper' });
    await press('print-order-receipt');
    const alert = page.getByRole('alertdialog', { name: 'out of paper' });
    await alert.waitFor();
    await page.keyboard.press('Enter');
    await alert.waitFor({ state: 'detached' });

    await pressInPortrait('navigation.orderBackBtn');
    await openSettings('profile');
    await press('screens.Profile.logOut');
    await page.getByTestId('screens.Login.view').waitFor();
    expect(errors).toEqual([]);
  },
);
