import { dispatchInApp } from './support/dispatchInApp';
import { BOTH_SIZES, LANDSCAPE } from './support/openApp';
import { type Kitchen, openKitchen } from './support/openKitchen';

const ids = {
  list: 'screens.InAppNotifications.NotificationList.list',
  providers: 'components.DarkKitchen.ProviderList.list',
};

/** Enables the feature flags for notifications and air alerts, and restarts the app. */
const switchOn = async ({ page, sandbox }: Kitchen) => {
  const { signedIn } = sandbox.operator.readOverview().flags;
  const flags = { enable_in_app_notifications_v1_5: true, enable_air_alert_check_on_inactive: true };
  sandbox.operator.setFlags({ signed_in: { ...signedIn, ...flags } });
  await page.reload();
  await page.getByTestId('v2.home').waitFor();
};

test.each(BOTH_SIZES)('in %s staff read about a deduction and look at its order', async (_, viewport) => {
  const kitchen = await openKitchen(viewport, 'test', { orders: 60, days: 7 });
  const { page, press, errors, sandbox } = kitchen;
  const provider_id = kitchen.providerIds[0] ?? 0;
  const orders = sandbox.operator.readHistory({ provider_id }).slice(0, 30);
  for (const { order_id } of orders) sandbox.operator.deduct({ provider_id, order_id, amount: 2.5 });
  // The first request fails. Opening the drawer has to repeat it.
  sandbox.operator.addFault({ operation: 'getNotifications', times: 1, http_status: 503 });
  await switchOn(kitchen);

  await page.getByTestId('statusBar.notificationBell').click();
  await page.getByText('€2.50 was deducted').first().waitFor();
  // A page that failed is only requested again when staff scroll back to the end.
  let failures = 0;
  await page.route(/\/getNotifications\b/, async (route) => {
    failures += 1;
    // Gives the spinner time to show.
    await new Promise((resolve) => setTimeout(resolve, 200));
    await route.fulfill({ status: 500 });
  });
  await Promise.all([
    page.waitForRequest(/\/getNotifications\b/),
    page.getByTestId(ids.list).evaluate((list) => list.scrollBy(0, list.scrollHeight)),
  ]);
  await page.waitForTimeout(1000);
  expect(failures).toBe(1);
  await page.unrouteAll();
  await page.getByTestId(ids.list).evaluate((list) => list.scrollBy(0, -list.scrollHeight));
  // The oldest notification is on the second page.
  const notice = page.getByText(`€2.50 was deducted for order #${orders[0]?.order_reference_id}`);
  while ((await notice.count()) === 0) {
    await page.getByTestId(ids.list).evaluate((list) => list.scrollBy(0, list.clientHeight));
    await page.waitForTimeout(50);
  }
  await notice.click();
  await press('View details');
  await page.getByTestId(`screens.OrderHistory.details.order.@${orders[0]?.order_id}`).waitFor();
  expect(errors).toEqual([]);
});

test.each(BOTH_SIZES)(
  'in %s a group account switches deduction notifications off for one restaurant',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport, 'group');
    const { page, providerIds, errors } = kitchen;
    await switchOn(kitchen);
    for (const id of ['v2.menuButton', 'screens.Settings.title', 'screens.SettingsScreen.list.notifications']) {
      await page.getByTestId(id).click();
    }
    const [first, second] = providerIds;
    const toggle = page.getByRole('switch', { name: 'Enable order deduction notifications' });
    await page.getByTestId(`${ids.providers}.@${second}`).click();
    await toggle.click();
    for (const [id, isOn] of [
      [first, true],
      [second, false],
    ]) {
      await page.getByTestId('navigation.notificationSettingsBackBtn').click();
      await page.getByTestId(`${ids.providers}.@${id}`).click();
      await toggle.waitFor();
      expect(await toggle.isChecked()).toBe(isOn);
    }
    expect(errors).toEqual([]);
  },
);

test.each(BOTH_SIZES)('in %s an air alert covers the screen until a tap, and then counts down', async (_, viewport) => {
  const kitchen = await openKitchen(viewport);
  const { page, sandbox, errors, fastForward } = kitchen;
  await switchOn(kitchen);
  await fastForward(12);
  sandbox.operator.startAirAlert({ provider_id: kitchen.providerIds[0] ?? 0 });
  await fastForward(12);
  const overlay = page.getByTestId('screens.AirAlertModal');
  await overlay.waitFor();
  await overlay.click();
  await overlay.waitFor({ state: 'detached' });
  await page.getByText(/cancelled automatically in \d:\d\d/).waitFor();
  expect(errors).toEqual([]);
});

/** Gives the focus to the button with which staff report an order ready. */
const focusOnReady = async ({ page, placeOrder, press, find, providerIds }: Kitchen) => {
  const order = placeOrder({ provider_id: providerIds[1], delivery_type: 'takeaway' });
  await page.getByRole('button', { name: /Unaccepted order/ }).click();
  await press('Accept');
  await find('Ready For Pickup').focus();
  return order;
};

test('Escape dismisses the alert that staff see, and not one below it that opened later', async () => {
  const kitchen = await openKitchen(LANDSCAPE, 'group');
  const { page, sandbox, errors, fastForward, placeOrder, providerIds } = kitchen;
  await switchOn(kitchen);
  const order = await focusOnReady(kitchen);
  await fastForward(60);
  sandbox.operator.startAirAlert({ provider_id: providerIds[0] ?? 0 });
  await fastForward(12);
  const airAlert = page.getByTestId('screens.AirAlertModal');
  await airAlert.waitFor();
  placeOrder({ provider_id: providerIds[1] });
  const orderAlert = page.getByTestId('screens.IncomingOrderModal');
  await orderAlert.waitFor();
  await page.keyboard.press('Escape');
  await airAlert.waitFor({ state: 'detached' });
  await page.keyboard.press('Enter');
  await page.keyboard.press('Escape');
  await orderAlert.waitFor({ state: 'detached' });
  await kitchen.waitForState(order, 'accepted');
  expect(errors).toEqual([]);
});

/** Opens the support page, and gives its text field the focus. */
const focusOnSupport = async ({ page, providerIds }: Kitchen) => {
  await page.getByTestId('v2.menuButton').click();
  await page.getByTestId('screens.Support.title').click();
  await page.getByTestId(`components.DarkKitchen.ProviderList.list.@${providerIds[1]}`).click();
  const chat = page.frameLocator('iframe');
  await chat.getByRole('button', { name: 'The printer' }).click();
  await chat.getByRole('textbox').focus();
};

test.each([
  ['the button of an order', focusOnReady],
  ['the support page', focusOnSupport],
])('after a dialog has closed above an alert, no key reaches %s', async (_, focus) => {
  const kitchen = await openKitchen(LANDSCAPE, 'group');
  const { page, sandbox, errors, fastForward, placeOrder } = kitchen;
  const order = await focus(kitchen);
  sandbox.operator.setIncident({ status: 'partial_outage' });
  // The app asks for the platform's status every three to eight minutes.
  await fastForward(500);
  const incident = page.getByTestId('components.IncidentOngoingModal.confirmBtn');
  await incident.waitFor();
  placeOrder();
  const orderAlert = page.getByTestId('screens.IncomingOrderModal');
  await orderAlert.waitFor();
  await incident.press('Enter');
  // Only possible once the dialog is closed, and the alert stands still.
  await orderAlert.click({ trial: true });
  await page.keyboard.press('Enter');
  await page.keyboard.press('Escape');
  await orderAlert.waitFor({ state: 'detached' });
  if (order) await kitchen.waitForState(order, 'accepted');
  // The new order opens above the button, but not above the support page.
  else await page.waitForFunction(() => document.activeElement instanceof HTMLIFrameElement);
  expect(errors).toEqual([]);
});

test('Escape closes an error message, and not the alert below it', async () => {
  const { page, fastForward, placeOrder } = await openKitchen();
  await fastForward(60);
  const { order_id } = placeOrder();
  /** Only possible while the alert stands still. */
  const tryToTapAlert = () => page.getByTestId('screens.IncomingOrderModal').click({ trial: true });
  await tryToTapAlert();
  // There is no printer.
  await dispatchInApp(page, { type: '@printer/PRINT_ORDER_RECEIPT_START', payload: { orderId: String(order_id) } });
  const message = page.getByRole('alertdialog', { name: 'Missed active printer' });
  await message.waitFor();
  await page.keyboard.press('Escape');
  await message.waitFor({ state: 'detached' });
  await tryToTapAlert();
});

test.each([
  ['deprecated', true],
  ['disabled', false],
] as const)('Escape hides the request to update a %s version of the app: %s', async (verdict, isHidden) => {
  const { page, sandbox, errors, fastForward } = await openKitchen();
  sandbox.operator.setVersionVerdict({ verdict });
  await page.reload();
  const notice = page.getByText('A new version of Tarv Merchant is available, please update now.');
  /** Only possible while it stands still. */
  const tryToClick = () => notice.click({ trial: true });
  await tryToClick();
  await page.keyboard.press('Escape');
  await fastForward(1);
  await (isHidden ? notice.waitFor({ state: 'detached' }) : tryToClick());
  expect(errors).toEqual([]);
});
