/*
 * Checks how staff get into the app and stay in it, also while the platform refuses, delays or
 * drops requests. The tests use openApp, which stops at the login screen, and sign in themselves.
 * Faults are added before the sign-in or reload whose requests they should hit. Afterwards the
 * orders have to appear without another press by staff.
 */
import type { Page } from 'playwright-core';
import { LANDSCAPE, openApp, PORTRAIT } from './support/openApp';
import { signIn } from './support/signIn';

const field = (page: Page, name: 'username' | 'password') => page.getByTestId(`screens.Login.${name}`);
const menuButton = (page: Page) => page.getByTestId('v2.menuButton');
const orders = (page: Page) => page.getByTestId('v2.home');

// Each row holds the size to start in and the size that the screen is turned to later.
test.each([
  ['landscape', LANDSCAPE, PORTRAIT],
  ['portrait', PORTRAIT, LANDSCAPE],
])(
  'in %s a wrong password is refused; with the right one, staff stay signed in until the platform ends the session',
  async (_, viewport, turned) => {
    const app = await openApp(viewport);
    const { page, sandbox, errors } = app;
    const { username, password } = sandbox.operator.addAccount();
    await field(page, 'username').waitFor();
    expect(await page.getByRole('alert').count()).toBe(0);
    await signIn(app, 'nobody');
    await page.getByText('Unable to log in.').waitFor();
    // signIn types the name as the password too, so both fields must still hold it after the
    // refusal.
    expect(await field(page, 'username').inputValue()).toBe('nobody');
    expect(await field(page, 'password').inputValue()).toBe('nobody');

    // By keyboard only.
    await field(page, 'username').selectText();
    await page.keyboard.type(username);
    // Enter moves the focus to the password, which still holds the refused one. Control+A selects
    // that, so that typing replaces it.
    await page.keyboard.press('Enter');
    await page.keyboard.press('Control+A');
    await page.keyboard.type(password);
    await page.keyboard.press('Enter');
    await orders(page).waitFor();

    await menuButton(page).click();
    await page.getByTestId('screens.Settings.title').click();
    // The menu button is hidden while the settings are open, and has to show again once the screen
    // has turned.
    await menuButton(page).waitFor({ state: 'hidden' });
    await page.setViewportSize(turned);
    await menuButton(page).waitFor();
    await page.reload();
    await orders(page).waitFor();

    // When the platform ends the session, the app has to return to the login screen by itself. It
    // keeps the username and shows no alert, because nobody has made a failed attempt.
    sandbox.operator.endSessions({ username });
    await field(page, 'username').waitFor();
    expect(await field(page, 'username').inputValue()).toBe(username);
    expect(await page.getByRole('alert').count()).toBe(0);
    expect(errors).toEqual([]);
  },
);

test('typed text stays when the on-screen keyboard of a tablet in portrait opens and closes', async () => {
  const { page } = await openApp({ width: 800, height: 1280 });
  await field(page, 'username').fill('kitchen');
  const place = await field(page, 'password').boundingBox();
  // With the keyboard open, the page is 800 by 700 and so wider than it is high. A layout chosen
  // by that ratio alone would switch to landscape, and could lose the typed text.
  await page.setViewportSize({ width: 800, height: 700 });
  await field(page, 'password').fill('soup');
  expect(await field(page, 'username').inputValue()).toBe('kitchen');
  await page.setViewportSize({ width: 800, height: 1280 });
  expect(await field(page, 'password').inputValue()).toBe('soup');
  // Compares with the place measured before the keyboard opened, so the layout has to return
  // exactly.
  expect(await field(page, 'password').boundingBox()).toEqual(place);
});

test('if the first sign-in gets no profile, staff see an error, and the orders come by themselves', async () => {
  // The clock has to be installed before the app loads, so that the app's timers run on it and
  // fastForward can skip them.
  const app = await openApp(PORTRAIT, { prepare: (page) => page.clock.install() });
  const { page, sandbox } = app;
  sandbox.operator.addFault({ operation: 'getProfileInfo2', http_status: 503 });
  await signIn(app, sandbox.operator.addAccount().username);
  await page.getByText('An error occurred while retrieving provider info.').waitFor();
  // Cleared before the clock moves, so that a retry within the skipped ten seconds succeeds.
  sandbox.operator.clearFaults();
  await page.clock.fastForward(10_000);
  await orders(page).waitFor();
});

test('after a start with an expired token while the platform is unreachable, the orders come back by themselves', async () => {
  // The platform's clock starts 2 × 3,600,000 ms in the past, so the sign-in happens two hours ago
  // for it. The function reads the variable at each call, so setting it to 0 later brings the
  // platform to the present.
  let hoursBehind = 2;
  const app = await openApp(PORTRAIT, { clock: { now: () => Date.now() - hoursBehind * 3_600_000 } });
  const { page, sandbox } = app;
  await signIn(app, sandbox.operator.addAccount().username);
  await orders(page).waitFor();

  // The last run's access token has expired. Otherwise the app would go on with it.
  sandbox.operator.addFault({ operation: 'deliveryGetAccessToken', answer: 'drop' });
  hoursBehind = 0;
  await page.reload();
  await page.getByText("can't connect to Tarv Food").waitFor();
  await field(page, 'username').waitFor();
  sandbox.operator.clearFaults();
  // The app retries three times within two seconds, and then every half minute.
  await orders(page).waitFor({ timeout: 60_000 });
});

test('after a restart, orders arrive even if the platform issues no new access token', async () => {
  const app = await openApp();
  const { page, sandbox } = app;
  const { username, provider_ids } = sandbox.operator.addAccount();
  await signIn(app, username);
  await orders(page).waitFor();

  // If both requests leave together, the token is refused after 150 ms, while the restaurants'
  // details are still on their way until 300 ms.
  sandbox.operator.addFault({ operation: 'getProvidersInfo', delay_ms: 300, times: 1 });
  sandbox.operator.addFault({ operation: 'deliveryGetAccessToken', http_status: 502, delay_ms: 150 });
  await page.reload();
  await orders(page).waitFor();
  // The token fault is still in place here, so the order has to arrive without a new token.
  sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0 });
  await page.getByTestId('screens.OrderManagement.OrderNotificationUnaccepted').waitFor();
});
