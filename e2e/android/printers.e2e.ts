import { LANDSCAPE } from '../support/openApp';
import type { createFinger } from './support/createFinger';
import { openKitchen } from './support/openKitchen';

const MINUTE = 60;
/** Longer than any printer is searched for. */
const SEARCH = 11;

const switchPrintingOn = async (finger: ReturnType<typeof createFinger>) => {
  await finger.pressId('v2.menuButton');
  await finger.pressId('screens.Settings.title');
  await finger.pressId('screens.PrinterScreen.toggle');
};

test.each([
  ['an Epson printer', 'SIM:kitchen', 'SIM:kitchen Kitchen'],
  ['the printer in a Sunmi device', 'sunmi', 'sunmi'],
])('%s is found, prints by itself and by hand, and tells why it doesn’t', async (_, target, identifier) => {
  const kitchen = await openKitchen(LANDSCAPE);
  kitchen.setPrinter({ target: 'SIM:kitchen', status: 'off' });
  kitchen.setPrinter({ target, status: 'ready' });
  const { tablet, finger } = await kitchen.start({ hasEpsonLibrary: true });
  await finger.signIn(kitchen.username);
  await switchPrintingOn(finger);
  await finger.waitForId('screens.PrinterScreen.discoveryContent.waiting');
  await kitchen.letPassSlowly(SEARCH);
  await finger.waitForId(`screens.PrinterScreen.discoveryContent.printer.${identifier}-selected`);
  await finger.pressId('screens.PrinterScreen.automaticPrinting');
  finger.goBack();

  kitchen.letPass(MINUTE);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  await finger.pressId('screens.IncomingOrderModal');
  await finger.press('Accept');
  await finger.waitFor('the receipt', () => kitchen.readReceipts().length === 1);
  await finger.pressId('screens.OrderManagement.OrderListRow');
  await finger.pressId('print-order-receipt');
  await finger.waitFor('the second receipt', () => kitchen.readReceipts().length === 2);
  const [automatic = '', byHand = ''] = kitchen.readReceipts();
  expect(automatic).toMatch(/^order #.*\n15 minutes [\s\S]+\nTotal .*\n+$/m);
  // Time goes on between the two.
  expect(byHand.replace(/\d+ minutes .*/, '')).toBe(automatic.replace(/\d+ minutes .*/, ''));

  const readLog = () => JSON.stringify(kitchen.readRequests('log'));
  for (const [status, reason] of [
    ['no_paper', 'Error: The printer is out of paper'],
    ['cover_open', 'Error: The cover of the printer is open'],
  ] as const) {
    kitchen.setPrinter({ target, status });
    await finger.pressId('print-order-receipt');
    // Staff turn to another app meanwhile, and are told when they are back.
    tablet.move(true);
    await finger.waitFor('the failure', () => readLog().includes(reason));
    tablet.move(false);
    await finger.waitFor(reason, () => tablet.alerts.includes(reason));
  }
  kitchen.setPrinter({ target, status: 'ready' });
  await finger.pressId('print-order-receipt');
  await finger.waitFor('the third receipt', () => kitchen.readReceipts().length === 3);
  expect(tablet.alerts).toHaveLength(2);
  expect(tablet.faults).toEqual([]);
});

test('without the library and without a printer, a search ends as ever', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await switchPrintingOn(finger);
  await kitchen.letPassSlowly(5);
  await finger.waitForId('screens.PrinterScreen.discoveryContent.failure');
  expect(tablet.faults).toEqual([]);
});
