/*
 * Tests what surrounds the app's screens: the size of the first download, recovery from failed or
 * slow bundles, the drawer menu by keyboard, and what a crash report gives away. Each test opens
 * an app of its own, and those about loading and crashes control the network with Playwright
 * routes that abort, hold or answer requests. Routes that must already work during the first load
 * are passed to openApp as prepare, while the others are set on the open page.
 */
import type { Page } from 'playwright-core';
import { BOTH_SIZES, LANDSCAPE, openApp } from './support/openApp';
import { signIn } from './support/signIn';

/**
 * In bytes, compared with the sum of the encoded body sizes, which is what travels over the
 * network before decompression.
 */
const MAX_AT_FIRST = 600_000;

const menuButton = (page: Page) => page.getByTestId('v2.menuButton');
/** Tries to scroll everything sideways, as browsers do for a focused control in the closed drawer. Returns the distance. */
const scrollSideways = (page: Page) =>
  page.evaluate(() => {
    const elements = [...document.querySelectorAll('*')];
    for (const element of elements) element.scrollLeft = 50;
    // An element that can't scroll keeps a scrollLeft of 0, so the maximum is 0 only if nothing on
    // the page could be moved sideways.
    return Math.max(...elements.map(({ scrollLeft }) => scrollLeft));
  });
const areOrdersLeft = (page: Page) => menuButton(page).waitFor({ state: 'hidden' });

test('the first screen loads less than 600 KB, with fonts; further bundles are requested until they are loaded', async () => {
  // The crash reporter is left out of the size, because it loads in parallel and nothing waits for it.
  const app = await openApp(LANDSCAPE, { clientEnv: { SENTRY_SAAS_DSN: '' } });
  const { page } = app;
  await page.getByTestId('screens.Login.view').waitFor();
  const total = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      // Nothing waits for the sounds and the crash reporters either.
      .filter(({ name }) => !/[.]wav$|[/]start(Sentry|Bugsnag)/.test(name))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize, 0),
  );
  // The lower limit guards the measurement itself: if no resource had been counted, the sum of 0
  // would pass the upper limit.
  expect(total).toBeGreaterThan(100_000);
  expect(total).toBeLessThan(MAX_AT_FIRST);

  // The login screen is there already, so this only hits the bundles that are requested from now
  // on.
  await page.route('**/*.js', (route) => route.abort());
  await signIn(app);
  await page.getByText('Click to retry').waitFor();
  await page.unroute('**/*.js');
  // Nobody clicks on the retry button here: once scripts get through again, the app must finish
  // loading by itself.
  await menuButton(page).waitFor();
  // Analytics events wait until their bundle is loaded. They are then sent whenever the page gets hidden.
  const isSignInReported = async () => {
    await page.evaluate(() => {
      // The tab never really changes, so the property is overridden and the event sent by hand.
      // Going through "visible" first makes each attempt a new change to "hidden", and
      // configurable allows the next attempt to define the property again.
      for (const value of ['visible', 'hidden']) {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }
    });
    return JSON.stringify(app.sandbox.operator.readEvents()).includes('log_in');
  };
  // Up to 20 attempts with pauses of half a second give the bundle about ten seconds. The attempt
  // with number 20 fails the test.
  for (let attempt = 0; !(await isSignInReported()); attempt++) {
    expect(attempt).toBeLessThan(20);
    await page.waitForTimeout(500);
  }
  expect(app.errors).toEqual([]);
});

test('a spinner shows while the app loads over a slow connection', async () => {
  // The promise's callback runs at once and replaces this empty function, so deliver() below
  // releases the held scripts.
  let deliver = () => {};
  const held = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  const prepare = async (page: Page) => {
    await page.route('**/*.js', (route) => held.then(() => route.continue()));
  };
  // The load event can't come while the scripts are held, so waiting for more than the commit of
  // the navigation would block the test before deliver() is reached.
  const { page, errors } = await openApp(LANDSCAPE, { prepare, waitUntil: 'commit' });
  await page.getByRole('progressbar', { name: 'Loading' }).waitFor();
  deliver();
  await page.getByTestId('screens.Login.view').waitFor();
  expect(await page.getByRole('progressbar').count()).toBe(0);
  expect(errors).toEqual([]);
});

test.each(BOTH_SIZES)('the menu works by keyboard in %s', async (_, viewport) => {
  const app = await openApp(viewport);
  const { page } = app;
  // Presses the keys in turn and returns the test ID of the element that has the focus after each
  // one, or null if that element has none.
  const press = async (...keys: string[]) => {
    const focused: (string | null | undefined)[] = [];
    for (const key of keys) {
      await page.keyboard.press(key);
      focused.push(await page.evaluate(() => document.activeElement?.getAttribute('data-testid')));
    }
    return focused;
  };
  const openMenu = async () => {
    await press('Enter');
    // The closed drawer is inert and can't take the focus, so a Tab pressed too early would miss
    // its close button.
    await page.waitForFunction(
      () => !document.querySelector('[data-testid="screens.Drawer.close"]')?.closest('[inert]'),
    );
  };
  await signIn(app);
  await menuButton(page).waitFor();

  await menuButton(page).focus();
  expect(await press(...Array<string>(12).fill('Tab'))).not.toContain('screens.Drawer.close');
  // The twelve Tabs have moved the focus away, and openMenu presses Enter on whatever is focused.
  await menuButton(page).focus();
  await openMenu();
  expect(await press('Tab', 'Tab', 'Tab', 'Tab', 'Tab')).toEqual([
    'screens.Drawer.close',
    'screens.Menu.title',
    'screens.OrderHistory.title',
    'screens.Settings.title',
    'screens.Support.title',
  ]);
  // Escape must give the focus back to the menu button. The next openMenu relies on that, as it
  // doesn't focus anything itself.
  expect(await press('Escape')).toEqual(['v2.menuButton']);

  await openMenu();
  // Following the order checked above, the fourth Tab reaches the settings, and Enter opens them.
  await press('Tab', 'Tab', 'Tab', 'Tab', 'Enter');
  await areOrdersLeft(page);
  expect(await scrollSideways(page)).toBe(0);
  expect(app.errors).toEqual([]);
});

test('a crash report contains no texts that staff tapped, as these can be PINs, passwords or names', async () => {
  const { page } = await openApp(LANDSCAPE, {
    clientEnv: { BUGSNAG_API_KEY: '0123456789abcdef0123456789abcdef' },
    // Requests to Bugsnag are answered here and don't reach the service. It has another origin
    // than the page, so the answers need these headers for the browser to accept them.
    async prepare(page) {
      const headers = { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': '*' };
      await page.route('https://*.bugsnag.com/**', (route) => route.fulfill({ headers }));
    },
  });
  await page.waitForRequest('https://sessions.bugsnag.com/');
  await page.getByText("Don't know the password").click();
  // Not awaited yet, because the request only comes after the crash that the next line causes.
  const report = page.waitForRequest('https://notify.bugsnag.com/');
  // The timeout moves the rejection out of evaluate, where nobody handles it. Otherwise it would
  // fail the test instead of reaching the crash reporter.
  await page.evaluate(() => void setTimeout(() => Promise.reject(new Error('Crashed'))));
  const text = (await report).postData();
  // This shows that the report is the expected one, as the check below would also pass for an
  // unrelated text.
  expect(text).toContain('Crashed');
  expect(text).not.toContain("Don't know the password");
});
