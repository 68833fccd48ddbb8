import { LANDSCAPE } from '../support/openApp';
import type { createFinger } from './support/createFinger';
import { openKitchen } from './support/openKitchen';

const MINUTE = 60;
/** In seconds, longer than the search for printers takes. */
const SEARCH = 11;

const switchPrintingOn = async (finger: ReturnType<typeof createFinger>) => {
  await finger.pressId('v2.menuButton');
  await finger.pressId('screens.Settings.title');
  await finger.pressId('screens.PrinterScreen.toggle');
};

test.each([
  ['an Epson printer', 'SIM:kitchen', 'SIM:kitchen TM-m30'],
  ['the printer in a Sunmi device', 'sunmi', 'sunmi'],
])('%s is found, prints automatically and on demand, and its errors are shown', async (_, target, identifier) => {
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

  kitchen.fastForward(MINUTE);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  await finger.endAlert();
  await finger.press('Accept');
  await finger.waitFor('the receipt', () => kitchen.readReceipts().length === 1);
  await finger.pressId('screens.OrderManagement.OrderListRow');
  await finger.pressId('print-order-receipt');
  await finger.waitFor('the second receipt', () => kitchen.readReceipts().length === 2);
  const [automatic = '', byHand = ''] = kitchen.readReceipts();
  expect(automatic).toMatch(/^order #.*\n15 minutes [\s\S]+\nTotal .*\n+$/m);
  // The remaining minutes differ between the two receipts.
  expect(byHand.replace(/\d+ minutes .*/, '')).toBe(automatic.replace(/\d+ minutes .*/, ''));

  const readLog = () => JSON.stringify(kitchen.readRequests('log'));
  for (const [status, reason] of [
    ['no_paper', 'Error: The printer is out of paper'],
    ['cover_open', 'Error: The cover of the printer is open'],
  ] as const) {
    kitchen.setPrinter({ target, status });
    await finger.pressId('print-order-receipt');
    // The error comes while the app is in the background, and is shown when staff return.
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

test('without the library for Epson printers, the search ends without a result', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await switchPrintingOn(finger);
  await kitchen.letPassSlowly(5);
  await finger.waitForId('screens.PrinterScreen.discoveryContent.failure');
  expect(tablet.faults).toEqual([]);
});
