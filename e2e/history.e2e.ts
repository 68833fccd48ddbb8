/*
 * Compares the order history on the screen with the data of the sandbox platform: totals per day,
 * details and ratings of an order, loading in both directions, failed pages and the end of a
 * session. The tests read the past orders through the operator, work out what should be shown, and
 * scroll the list until the wanted element exists, because rows are only rendered as they are
 * needed. Faults and the request log of the sandbox show when the app asks for more. The tests
 * take the first past order as the newest and the last one as the oldest.
 */
import type { Locator, Page } from 'playwright-core';
import type { ApiPastOrder } from '../src/api/contract/records/history';
import { dispatchInApp } from './support/dispatchInApp';
import { drags } from './support/drags';
import { BOTH_SIZES, PORTRAIT } from './support/openApp';
import { type Kitchen, openKitchen } from './support/openKitchen';

const DAY = 86_400;
const ids = { list: 'screens.OrderHistory.list.list', day: 'screens.OrderHistory.list.summary.view' };

const listOf = (page: Page) => page.getByTestId(ids.list);
const rowOf = (page: Page, { order_id }: ApiPastOrder) => page.getByTestId(`${ids.list}.@${order_id}`);

/**
 * Takes and returns seconds, although Date counts in milliseconds. Midnight is that of the test
 * process's time zone, so the browser has to use the same zone for the headers to be found.
 */
const startOfDay = (seconds: number) => new Date(seconds * 1000).setHours(0, 0, 0, 0) / 1000;

/** The texts that the header of a day should show, from the platform's data. */
const sumUp = (orders: ApiPastOrder[]) => {
  // Only orders that were picked up count as sales, while the number of orders includes them all.
  // Adding whole cents avoids rounding errors: 12.30 and 7.45 become 1230 + 745 = 1975, shown as
  // €19.75.
  const cents = orders
    .filter(({ order_state }) => order_state === 'picked_up')
    .map((order) =>
      Math.round(((order.total_price_breakdown?.final_price ?? order.total_item_price).value ?? 0) * 100),
    );
  const sales = cents.reduce((sum, one) => sum + one, 0) / 100;
  // A day on which nothing was picked up gets no text for sales, so none is expected.
  return [`Total orders: ${orders.length}`, ...(cents.length > 0 ? [`Total sales: €${sales.toFixed(2)}`] : [])];
};

const openHistory = async ({ page, press }: Kitchen) => {
  await page.getByTestId('v2.menuButton').click();
  await press('Order History');
  await listOf(page).waitFor();
};

/** Scrolls down step by step until the wanted element exists. If the end comes first, it starts again at the top. */
const scrollTo = async (page: Page, wanted: Locator) => {
  // Counts how often in a row the list was found at its end. After 40 looks with pauses of 50 ms,
  // about two seconds in which a further page could arrive, the search goes back to the top. It
  // has no limit of its own, so an element that never appears is left to the test's timeout.
  for (let pauses = 0; (await wanted.count()) === 0; ) {
    const isAtEnd = await listOf(page).evaluate((list) => {
      // Scroll positions can be fractions of a pixel, so one pixel of tolerance is needed to
      // recognise the end.
      if (list.scrollTop + list.clientHeight >= list.scrollHeight - 1) return true;
      // Rows and list are both measured in window coordinates. With the list's bottom at 800, a
      // rendered row must reach below 600 before the list scrolls on by its own height.
      const { bottom } = list.getBoundingClientRect();
      const rows = [...list.querySelectorAll('[data-testid*=".@"]')];
      // On a busy machine, the list scrolls to a place before its rows are rendered there.
      if (rows.some((row) => row.getBoundingClientRect().bottom > bottom - 200)) list.scrollBy(0, list.clientHeight);
      return false;
    });
    pauses = isAtEnd ? pauses + 1 : 0;
    if (pauses === 40) await listOf(page).evaluate((list) => list.scrollTo(0, 0));
    await page.waitForTimeout(50);
  }
};

/** Pulls the list down at its top with a finger. */
const pullDown = async (page: Page) => {
  // The list has to be at its top first, since further down the same gesture would only scroll it.
  await listOf(page).evaluate((list) => {
    list.scrollTop = 0;
  });
  await drags.finger(page, { x: 100, y: 200 }, { x: 100, y: 400 });
};

test.each(BOTH_SIZES)(
  'in %s the totals of three weeks are right, and an order shows its deduction, and takes a rating of the courier',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport, 'test', { orders: 300, days: 70 });
    const { page, press, errors, sandbox } = kitchen;
    const provider_id = kitchen.providerIds[0] ?? 0;
    // Reads from the platform on each call, so that readRating sees changes made after pastOrders
    // was taken.
    const readPastOrders = () => sandbox.operator.readHistory({ provider_id });
    const pastOrders = readPastOrders();
    const goBack = async () => {
      const back = page.getByTestId('screens.OrderHistory.details.backBtn');
      // The details don't show a back button in every layout. Where there is none, nothing needs
      // to be closed.
      if (await back.isVisible()) await back.click();
    };

    await openHistory(kitchen);
    const today = startOfDay(Date.now() / 1000);
    for (let day = 1; day <= 21; day += 1) {
      // Half a day is added before rounding down to midnight, because days with a clock change
      // don't last 24 hours. After a day of 23 hours, going back 24 hours gives 23:00 of the day
      // before it, but with 12 more hours it is 11:00 of the right day.
      const start = startOfDay(today - day * DAY + DAY / 2);
      const ofDay = pastOrders.filter((order) => startOfDay(order.order_created_timestamp) === start);
      // A day without orders has no totals to compare, and scrollTo would look for its header in
      // vain.
      if (ofDay.length === 0) continue;
      const header = page.getByTestId(`${ids.day}.${start}`);
      await scrollTo(page, header);
      for (const text of sumUp(ofDay)) await header.getByText(text, { exact: true }).waitFor();
    }

    // The order needs a comment to look for, and a courier, as the test rates the courier further
    // down.
    const complaint = pastOrders.find((order) => order.rating?.comment && order.courier.courier_id !== null);
    if (!complaint) throw new Error('Nobody complained');
    sandbox.operator.deduct({ provider_id, order_id: complaint.order_id, amount: 2.5 });
    // The deduction came after the history was loaded, so the history is left and opened anew.
    await press('Back');
    await openHistory(kitchen);
    await scrollTo(page, rowOf(page, complaint));
    await rowOf(page, complaint).click();
    await page.getByText('€2.50').waitFor();
    await page.getByText(complaint.rating?.comment ?? '').waitFor();

    const readRating = () =>
      readPastOrders().find(({ order_id }) => order_id === complaint.order_id)?.courier.provider_rating;
    const details = page.getByTestId(`screens.OrderHistory.details.order.@${complaint.order_id}`);
    // Moves the card a little, so that a jump back to the top can be noticed at the end, where the
    // position must still be 40.
    await details.evaluate((card) => card.scrollBy(0, 40));
    await press('👍');
    await page.getByText('Thank you for the feedback!').waitFor();
    expect(readRating()).toEqual({ type: 'positive' });
    // The second rating must replace the first one on the platform, now with reasons.
    await press('👎');
    await page.getByText('Arrived too late').click();
    await page.getByText('Rude behaviour').click();
    await press('Submit review');
    // The pressed state is awaited before the platform's data is read, as the rating is still on
    // its way right after the click.
    await page.getByRole('button', { name: '👎', pressed: true }).waitFor();
    expect(readRating()).toEqual({
      type: 'negative',
      reasons: ['arrived_too_late', 'rude_behaviour'],
      description: null,
    });
    // The responses must not move what staff are reading.
    expect(await details.evaluate((card) => card.scrollTop)).toBe(40);
    await goBack();
    expect(errors).toEqual([]);
  },
);

test.each(BOTH_SIZES)(
  'in %s a notification opens an order of two months ago, from which staff can scroll to newer ones',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport, 'test', { orders: 300, days: 70 });
    const { page, press, errors } = kitchen;
    const provider_id = kitchen.providerIds[0] ?? 0;
    const pastOrders = kitchen.sandbox.operator.readHistory({ provider_id });
    const [newest] = pastOrders;
    // With the newest orders first, this finds the latest one that is more than 60 days old. The
    // kitchen's past of 70 days leaves room for it.
    const order = pastOrders.find(
      ({ order_created_timestamp }) => order_created_timestamp < Date.now() / 1000 - 60 * DAY,
    );
    if (!order || !newest) throw new Error('The past is too short');

    const type = '@orderHistory/NAVIGATE_TO_HISTORIC_ORDER_DETAILS_REQUEST';
    // Sends the action straight to the app instead of showing a notification and clicking on it.
    await dispatchInApp(page, { type, payload: { orderId: order.order_id, providerId: provider_id } });
    await page.getByTestId(`screens.OrderHistory.details.order.@${order.order_id}`).waitFor();
    const back = page.getByTestId('screens.OrderHistory.details.backBtn');
    if (await back.isVisible()) await press('Back');
    await rowOf(page, order).waitFor();

    // The list always renders its first rows, so the newest order shows as soon as it is loaded.
    expect(await rowOf(page, newest).count()).toBe(0);
    // Each pull at the top asks for newer orders, and the pause gives them time to arrive. The
    // loop ends when the newest order of all has a row.
    while ((await rowOf(page, newest).count()) === 0) {
      await pullDown(page);
      await page.waitForTimeout(300);
    }
    await press('Back');
    await page.getByTestId('v2.home').waitFor();
    expect(errors).toEqual([]);
  },
);

test('a page that fails to load is requested again when staff scroll on, and the orders loaded before stay', async () => {
  const kitchen = await openKitchen(PORTRAIT, 'test', { orders: 100, days: 14 });
  const { page, press, sandbox } = kitchen;
  const countRequests = () => sandbox.operator.readLog({ operation: 'getOrderHistoryDetails2' }).length;

  await openHistory(kitchen);
  const pastOrders = sandbox.operator.readHistory({ provider_id: kitchen.providerIds[0] ?? 0 });
  const [newest, oldest] = [pastOrders[0], pastOrders.at(-1)];
  if (!newest || !oldest) throw new Error('There is no past');
  await rowOf(page, newest).waitFor();
  // The fault is added after the newest order has appeared, so the first page is there and a later
  // one fails.
  sandbox.operator.addFault({ operation: 'getOrderHistoryDetails2', code: 9002 });
  const error = page.getByText('An error occurred while retrieving order history.');
  await scrollTo(page, error);
  // Requests from before the error may still be queued. After them there must be no more: the error message has made the list
  // smaller, but that must not count as scrolling on.
  let asked = 0;
  // Stops as soon as a second passes without a new request, and after five rounds at the latest.
  // With counts of 7, 9 and 9, asked becomes 7, then 9, and the third look ends the loop. If
  // requests keep coming, the comparison below fails.
  for (let seconds = 0; seconds < 5 && asked !== countRequests(); seconds++) {
    asked = countRequests();
    await page.waitForTimeout(1000);
  }
  expect(countRequests()).toBe(asked);
  // The orders loaded before the error are buttons in the list and must still be there.
  expect(await listOf(page).getByRole('button').count()).toBeGreaterThan(0);

  sandbox.operator.clearFaults();
  await press('Click to retry');
  await rowOf(page, newest).waitFor();
  expect(await error.count()).toBe(0);

  // The first failure was overcome with the retry button. This second one must be overcome by
  // scrolling alone, so nothing is pressed after the fault is cleared.
  sandbox.operator.addFault({ operation: 'getOrderHistoryDetails2', code: 9002 });
  await scrollTo(page, error);
  sandbox.operator.clearFaults();
  // The oldest order can only appear if the failed page and those after it are loaded.
  await scrollTo(page, rowOf(page, oldest));
  expect(await error.count()).toBe(0);
});

test('no more of the history is requested after the session has ended', async () => {
  const kitchen = await openKitchen();
  const { page, sandbox, providerIds } = kitchen;
  const [newest] = sandbox.operator.readHistory({ provider_id: providerIds[0] ?? 0 });
  if (!newest) throw new Error('There is no past');
  await openHistory(kitchen);
  await rowOf(page, newest).waitFor();
  // The last account in the overview is taken as the one that this kitchen is signed in with.
  const account = sandbox.operator.readOverview().accounts.at(-1);
  sandbox.operator.endSessions({ username: account?.username ?? '' });
  await page.getByTestId('screens.Login.username').waitFor();
  // Leaves time for a late request to reach the log, which would then be counted below.
  await page.waitForTimeout(500);
  // Requests for a day's totals may have been pending. Only the request for the list has this page size.
  const inPages = expect.objectContaining({ page_size: 20 });
  const requests = sandbox.operator.readLog({ operation: 'getOrderHistoryPages2' });
  // asymmetricMatch turns the matcher into a plain condition for the filter. The one request
  // allowed is that for the first page, made before the session ended.
  expect(requests.filter(({ request }) => inPages.asymmetricMatch(request))).toHaveLength(1);
});
