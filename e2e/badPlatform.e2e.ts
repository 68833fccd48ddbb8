import type { Locator } from 'playwright-core';
import { openKitchen } from './support/openKitchen';
import { waitForRing } from './support/sounds';

const MINUTE = 60;
const MOMENT_MS = 1000;

const isShown = (target: Locator) =>
  target.waitFor({ timeout: MOMENT_MS }).then(
    () => true,
    () => false,
  );

test('a platform that is late, refuses, loses answers and goes away costs no order, and staff are told each time', async () => {
  const kitchen = await openKitchen();
  const { page, press, letPass, errors } = kitchen;
  const { operator } = kitchen.sandbox;
  const closeErrorDialog = () => page.getByTestId('components.StateTransition.confirmBtn').click();
  await letPass(MINUTE);

  operator.addFault({ operation: '*', delay_ms: 2500 });
  const first = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await waitForRing(page);
  await press('New Orders');
  operator.clearFaults();

  operator.addFault({ operation: 'acceptOrder2', code: 9002, times: 1 });
  await press('Accept');
  await closeErrorDialog();
  // This one is carried out, whatever the answer says: what counts in the end is how the order stands.
  operator.addFault({ operation: 'acceptOrder2', http_status: 502, is_carried_out: true, times: 1 });
  await press('Try again');
  await closeErrorDialog();
  await kitchen.find('Ready For Pickup').waitFor();

  operator.addFault({ operation: '*', answer: 'drop' });
  await press('Ready For Pickup');
  await closeErrorDialog();
  const second = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await letPass(MINUTE);
  await page.getByText("can't connect to Tarv Food").waitFor();
  await page.reload();
  await page.getByTestId('rootSpinner').waitFor();
  operator.clearFaults();
  // The app tries again half a minute after it found out, and nothing on the page tells when that was.
  while (!(await isShown(page.getByTestId('v2.home')))) await letPass(MINUTE / 2);

  await letPass(MINUTE);
  await press('New Orders');
  await press('Accept');
  await kitchen.waitForState(second, 'accepted');
  await page.getByTestId('screens.OrderManagement.OrderListRow').filter({ hasText: first.reference }).click();
  await press('Ready For Pickup');
  await kitchen.waitForState(first, 'waiting_pickup');
  expect(errors).toEqual([]);
});
