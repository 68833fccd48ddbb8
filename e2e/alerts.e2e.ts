import type { Page } from 'playwright-core';
import { BOTH_SIZES } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { showSounds, waitForRing, waitForSilence } from './support/sounds';
import { findMiddle, tapQuickly } from './support/tapQuickly';

const MINUTE = 60;

/** Simulates a switch to another tab, or back to this one. */
const switchTab = (page: Page, visibilityState: 'hidden' | 'visible') =>
  page.evaluate((state) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibilityState);

/** Tracks the titles of the open notifications, which Playwright cannot read. */
const watchNotifications = (page: Page) =>
  page.evaluate(() => {
    const shown = new Set<string>();
    const watched = new Proxy(Notification, {
      construct(Native, options) {
        const notification: Notification = Reflect.construct(Native, options);
        shown.add(notification.title);
        notification.addEventListener('close', () => shown.delete(notification.title));
        return notification;
      },
    });
    Object.assign(window, { Notification: watched, shown });
  });

const waitForNotifications = (page: Page, titles: string[]) =>
  page.waitForFunction((wanted) => {
    const { shown } = window as typeof window & { shown: Set<string> };
    return [...shown].join() === wanted;
  }, titles.join());

describe.each(BOTH_SIZES)('in %s', (_, viewport) => {
  test('in a hidden tab, a new order rings and shows a notification; one tap ends both and opens the order', async () => {
    const kitchen = await openKitchen(viewport);
    const { page } = kitchen;
    await page.context().grantPermissions(['notifications']);
    await watchNotifications(page);
    await kitchen.fastForward(MINUTE);
    await switchTab(page, 'hidden');

    const order = kitchen.placeOrder();
    await waitForNotifications(page, ['New order received']);
    await waitForRing(page);
    await switchTab(page, 'visible');
    await waitForNotifications(page, []);
    await page.getByTestId('screens.IncomingOrderModal').tap();
    await waitForSilence(page);
    await page.getByText(order.reference).last().waitFor();
    expect(kitchen.errors).toEqual([]);
  });

  test('the second of two quick taps on the alert does not accept the order below it', async () => {
    const { page, sandbox, fastForward, placeOrder, find } = await openKitchen(viewport);
    placeOrder({ delivery_type: 'takeaway', item_count: 1 });
    await page.getByRole('button', { name: /Unaccepted order/ }).click();
    const accept = await findMiddle(find('Accept'));
    await fastForward(MINUTE);
    const alert = page.getByTestId('screens.IncomingOrderModal');
    await alert.click({ trial: true });
    await tapQuickly(page, () => [{ ...accept, y: accept.y - 60 }, accept], 500);
    await find('Accept').click({ trial: true });
    expect(sandbox.operator.readLog({ operation: 'acceptOrder2' })).toEqual([]);
  });

  test('after a restart without a touch, a waiting order rings at once', async () => {
    const { page, fastForward, placeOrder } = await openKitchen(viewport);
    await fastForward(MINUTE);
    placeOrder();
    await page.reload();
    await waitForRing(page);
    await page.getByTestId('screens.IncomingOrderModal').waitFor();
  });

  test('no alert covers a dialog that staff are using', async () => {
    const { page, fastForward, placeOrder } = await openKitchen(viewport);
    await page.getByTestId('components.AvailabilityStatus.view').click();
    await fastForward(MINUTE);
    await page.getByTestId('components.AvailabilityStatus.dialog.busy').click();
    placeOrder();
    const pin = page.getByRole('button', { name: /Unaccepted order/ });
    await pin.waitFor({ state: 'attached' });
    expect(await page.getByTestId('screens.IncomingOrderModal').count()).toBe(0);
    await fastForward(MINUTE);
    await page.getByTestId('screens.IncomingOrderModal').waitFor();
  });

  test('a new order rings at once after the order on the screen was picked up and its screen closed by itself', async () => {
    const { page, sandbox, fastForward, placeOrder, find, press } = await openKitchen(viewport);
    const { order_id, reference } = placeOrder({ delivery_type: 'takeaway', item_count: 1 });
    await page.getByRole('button', { name: /Unaccepted order/ }).click();
    await press('Accept');
    await page.getByTestId('screens.OrderManagement.OrderListRow').filter({ hasText: reference }).click();
    await find('Ready For Pickup').waitFor();
    await fastForward(MINUTE);
    sandbox.operator.moveOrder({ order_id, state: 'picked_up' });
    await page.getByText(reference).first().waitFor({ state: 'detached' });
    placeOrder();
    await waitForRing(page);
  });

  test('a new order of another kitchen rings while an air alert and an incident cover the screen', async () => {
    const { page, sandbox, fastForward, placeOrder, press, providerIds } = await openKitchen(viewport, 'group');
    const { signedIn } = sandbox.operator.readOverview().flags;
    sandbox.operator.setFlags({ signed_in: { ...signedIn, enable_air_alert_check_on_inactive: true } });
    await page.reload();
    await page.getByTestId('v2.home').waitFor();
    sandbox.operator.setIncident({ status: 'partial_outage' });
    await fastForward(MINUTE);
    const incident = page.getByTestId('components.IncidentOngoingModal.confirmBtn');
    await incident.waitFor();
    sandbox.operator.startAirAlert({ provider_id: providerIds[0] ?? 0 });
    const airAlert = page.getByTestId('screens.AirAlertModal');
    await airAlert.waitFor();
    await fastForward(10 * MINUTE);

    placeOrder({ provider_id: providerIds[1], delivery_type: 'takeaway' });
    await waitForRing(page);
    await incident.click();
    await airAlert.click();
    await waitForRing(page);
    await page.getByTestId('screens.IncomingOrderModal').click();
    await waitForSilence(page);
    await press('Accept');
  });

  test('an incident is shown in a dialog and in the top bar, its end in a dialog', async () => {
    const { page, sandbox, fastForward } = await openKitchen(viewport);
    sandbox.operator.setIncident({ status: 'partial_outage' });
    await fastForward(12);
    await page.getByTestId('components.IncidentOngoingModal.confirmBtn').click();
    await page.getByText('Orders may arrive late').waitFor();
    sandbox.operator.setIncident({ status: 'operational' });
    await fastForward(5 * MINUTE);
    await page.getByTestId('components.IncidentRecoveryModal.confirmBtn').click();
    await page.getByText('Orders may arrive late').waitFor({ state: 'detached' });
  });
});

test.each([
  ['hang', undefined],
  [
    'are answered with the sign-in page of a public network',
    { contentType: 'text/html', body: '<!doctype html><p>Sign in</p>' },
  ],
])('requests for the sounds and for the bundle with the alert are repeated when they %s', async (_case, answer) => {
  const { page, find, fastForward, placeOrder } = await openKitchen();
  let isFailing = true;
  await page.route(/AppOverlays|[.]wav/, (route) => {
    if (!isFailing) return route.fallback();
    if (answer) return route.fulfill(answer);
  });
  await page.reload();
  await page.getByTestId('v2.home').waitFor();
  // By then the app has requested all of them.
  await page.waitForTimeout(2000);
  isFailing = false;
  placeOrder({ delivery_type: 'takeaway' });
  await fastForward(MINUTE);
  await waitForRing(page);
  await page.getByTestId('screens.IncomingOrderModal').tap();
  await find('Accept').waitFor();
});

/** Evaluates expressions without a user gesture. Playwright's own `evaluate` would count as one. */
const watchUntouched = async (page: Page) => {
  const session = await page.context().newCDPSession(page);
  return async (expression: string) => {
    const isTrue = async () => (await session.send('Runtime.evaluate', { expression })).result.value === true;
    for (const end = Date.now() + 20_000; Date.now() < end; await new Promise((resolve) => setTimeout(resolve, 50))) {
      if (await isTrue()) return;
    }
    throw new Error(`Never came true: ${expression}`);
  };
};

/** Imitates Safari: an element can only sound by itself after it was played during a touch. It may always play at volume 0. */
const playLikeSafari = () => {
  const touched = new WeakSet<HTMLMediaElement>();
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function (this: HTMLMediaElement) {
    if (window.event instanceof UIEvent) touched.add(this);
    if (this.volume === 0) return Promise.resolve();
    return touched.has(this) ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'));
  };
};

test('in Safari, one touch is enough for the ring of a later order, even if the sounds have not been loaded yet', async () => {
  const { page, fastForward, placeOrder } = await openKitchen();
  await page.addInitScript(playLikeSafari);
  await page.reload();
  await Promise.all([page.waitForResponse(/incoming_order_jingle/), page.keyboard.press('Space')]);
  await fastForward(MINUTE);
  placeOrder();
  await waitForRing(page);
});

test('the app warns while the browser blocks sound, and rings after the first touch of the page', async () => {
  const kitchen = await openKitchen();
  const page = await kitchen.page.context().newPage();
  await kitchen.page.close();
  await page.addInitScript(playLikeSafari);
  await page.addInitScript(showSounds);
  await page.addInitScript(() => {
    const { now } = Date;
    Date.now = () => now() + ((window as typeof window & { ahead?: number }).ahead ?? 0);
  });
  const waitUntil = await watchUntouched(page);
  await page.goto(kitchen.sandbox.url);
  const isWarned = "document.body.innerText.includes('Sound is off')";
  await waitUntil(isWarned);

  await waitUntil('(ahead = 60_000) > 0');
  kitchen.placeOrder();
  await waitUntil("document.querySelector('audio[loop]')?.paused === true");
  await page.keyboard.press('Space');
  await waitForRing(page);
  await waitUntil(`!${isWarned}`);
});
