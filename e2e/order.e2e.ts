import { PORTRAIT } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { switchPrintingOn } from './support/settings';
import { waitForRing, waitForSilence } from './support/sounds';

const MINUTE = 60;

test('a new order rings until staff come, is accepted, printed, cooked, and fetched by a courier', async () => {
  const kitchen = await openKitchen();
  const { page, press, letPass, sandbox, errors } = kitchen;
  await switchPrintingOn(kitchen);
  await letPass(MINUTE);

  const order = kitchen.placeOrder({ delivery_type: 'platform' });
  await waitForRing(page);
  await press('New Orders');
  await waitForSilence(page);
  await page.getByText(`Order ${order.reference}`).waitFor();

  await Promise.all([page.waitForResponse('**/sandbox/printers/jobs'), press('Accept and start preparing')]);
  expect(JSON.stringify(sandbox.operator.readPrintJobs())).toContain(`order #${order.reference}`);
  await kitchen.waitForState(order, 'preparing');

  await letPass(15 * MINUTE);
  await press('Ready For Pickup');
  await kitchen.waitForState(order, 'waiting_pickup');
  await letPass(MINUTE / 2);
  await kitchen.waitForState(order, 'picked_up');
  await page.getByText('You have no active orders').waitFor();
  expect(errors).toEqual([]);
});

test('in portrait a new order rings, is accepted, cooked, and handed to the client', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { page, press, letPass, errors } = kitchen;
  const row = page.getByTestId('screens.OrderManagement.OrderListRow');
  await letPass(MINUTE);

  const order = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await waitForRing(page);
  await press('New Orders');
  await press('Accept');
  await row.click();
  await letPass(15 * MINUTE);
  await press('Ready For Pickup');
  await row.click();
  await press('Picked up');
  await page.getByText('You have no active orders').waitFor();
  await kitchen.waitForState(order, 'picked_up');
  expect(errors).toEqual([]);
});
