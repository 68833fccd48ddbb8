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

/** By operation: what its members say instead. Those that say `undefined` are missing. */
const ODD_MEMBERS: Record<string, Record<string, unknown>> = {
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

const spoilAnswers = async (page: Page) => {
  for (const [operation, odd] of Object.entries(ODD_MEMBERS)) {
    await page.route(new RegExp(`/${operation}\\b`), async (route) => {
      const response = await route.fetch();
      const say = (member: string, value: unknown) => (member in odd ? odd[member] : value);
      await route.fulfill({ response, body: JSON.stringify(await response.json(), say) });
    });
  }
};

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
  // The app tries again a moment after it found out, and nothing on the page tells when that was.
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

test('answers with odd members, and an order that the platform cannot tell, keep no other order from the kitchen', async () => {
  const kitchen = await openKitchen();
  const { page, press, letPass, errors } = kitchen;
  await spoilAnswers(page);
  await page.reload();
  await page.getByTestId('v2.home').waitFor();
  await letPass(MINUTE);

  const untold = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await page.route(/\/getOrdersByIdsForProviders\b/, (route) =>
    route.request().postData()?.includes(`${untold.order_id}`) ? route.fulfill({ status: 500 }) : route.fallback(),
  );
  const told = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await waitForRing(page);
  await press('New Orders');
  await press('Accept');
  await kitchen.waitForState(told, 'accepted');

  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.getByRole('button', { name: /Unaccepted order/ }).click();
  await press('Accept');
  await kitchen.waitForState(untold, 'accepted');
  expect(errors).toEqual([]);
});
