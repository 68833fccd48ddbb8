import type { Locator, Page } from 'playwright-core';
import { openKitchen } from './support/openKitchen';
import { waitForRing } from './support/sounds';

const MINUTE = 60;
const MOMENT_MS = 1000;

const isShown = (target: Locator) =>
  target.waitFor({ timeout: MOMENT_MS }).then(
    () => true,
    () => false,
  );

/** By operation: wrong values for members of the response, at any depth. Members with `undefined` are removed. */
const WRONG_MEMBERS: Record<string, Record<string, unknown>> = {
  getPlatformStatus: { status: 'sunny', app: undefined },
  getProfileInfo2: { city_id: undefined, locale: null },
  getProvidersInfo: { schedule: { 0: null }, provider_status_scheduling_time_values: undefined, provider_name: null },
  polling: { provider_status_for_polling: 'dozing', provider_state: 'levitating', order_state: undefined },
  getOrdersByIdsForProviders: {
    options: undefined,
    unit_item_price: null,
    name: 7,
    eater: null,
    provider_id: undefined,
  },
};

const corruptResponses = async (page: Page) => {
  for (const [operation, wrong] of Object.entries(WRONG_MEMBERS)) {
    await page.route(new RegExp(`/${operation}\\b`), async (route) => {
      const response = await route.fetch();
      const replace = (member: string, value: unknown) => (member in wrong ? wrong[member] : value);
      await route.fulfill({ response, body: JSON.stringify(await response.json(), replace) });
    });
  }
};

test('staff see each failure of the platform, and no order is lost', async () => {
  const kitchen = await openKitchen();
  const { page, press, fastForward, errors } = kitchen;
  const { operator } = kitchen.sandbox;
  const closeErrorDialog = () => page.getByTestId('components.StateTransition.confirmBtn').click();
  await fastForward(MINUTE);

  operator.addFault({ operation: '*', delay_ms: 2500 });
  const first = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await waitForRing(page);
  await press('New Orders');
  operator.clearFaults();

  operator.addFault({ operation: 'acceptOrder2', code: 9002, times: 1 });
  await press('Accept');
  await closeErrorDialog();
  // This command takes effect despite the error, which the app finds out from the order's state.
  operator.addFault({ operation: 'acceptOrder2', http_status: 502, is_carried_out: true, times: 1 });
  // A poll or a record with the new state would close the dialog, perhaps before the test does.
  operator.addFault({ operation: '*', http_status: 502 });
  await press('Try again');
  await closeErrorDialog();
  operator.clearFaults();
  await kitchen.find('Ready For Pickup').waitFor();

  operator.addFault({ operation: '*', answer: 'drop' });
  await press('Ready For Pickup');
  await closeErrorDialog();
  const second = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await fastForward(MINUTE);
  await page.getByText("can't connect to Tarv Food").waitFor();
  await page.reload();
  await page.getByTestId('rootSpinner').waitFor();
  operator.clearFaults();
  // The app retries some time after a failure, and the page doesn't show when that is.
  while (!(await isShown(page.getByTestId('v2.home')))) await fastForward(MINUTE / 2);

  await fastForward(MINUTE);
  await press('New Orders');
  await press('Accept');
  await kitchen.waitForState(second, 'accepted');
  await page.getByTestId('screens.OrderManagement.OrderListRow').filter({ hasText: first.reference }).click();
  await press('Ready For Pickup');
  await kitchen.waitForState(first, 'waiting_pickup');
  expect(errors).toEqual([]);
});

test('invalid members in responses, and an order that cannot be fetched, do not affect other orders', async () => {
  const kitchen = await openKitchen();
  const { page, press, fastForward, errors } = kitchen;
  await corruptResponses(page);
  await page.reload();
  await page.getByTestId('v2.home').waitFor();
  await fastForward(MINUTE);

  const failing = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await page.route(/\/getOrdersByIdsForProviders\b/, (route) =>
    route.request().postData()?.includes(`${failing.order_id}`) ? route.fulfill({ status: 500 }) : route.fallback(),
  );
  const other = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await waitForRing(page);
  await press('New Orders');
  await press('Accept');
  await kitchen.waitForState(other, 'accepted');

  await page.unrouteAll({ behavior: 'ignoreErrors' });
  // Until then, the other order may still count as unaccepted.
  await kitchen.find('Ready For Pickup').waitFor();
  await page.getByRole('button', { name: /Unaccepted order/ }).click();
  await press('Accept');
  await kitchen.waitForState(failing, 'accepted');
  expect(errors).toEqual([]);
});
