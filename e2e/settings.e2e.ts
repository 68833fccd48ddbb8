/*
 * Walks through the settings pages for printer, language, sound, updates and developers, in both
 * screen sizes. The tests open a signed-in kitchen, press controls in the page, and use the
 * sandbox's operator to make the platform fail or to read what reached it. Where a request is made
 * to fail, the fault is cleared before the step is tried again. The last test runs a second
 * sandbox beside the kitchen's own.
 */
import { startSandbox } from '../sandbox/startSandbox';
import { BOTH_SIZES } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { leaveSettings, openSettings } from './support/settings';
import { signIn } from './support/signIn';
import { waitForRing, waitForSilence } from './support/sounds';

/**
 * Both are in seconds, the unit that fastForward and setAvailability take.
 */
const MINUTE = 60;
const DAY = 24 * 60 * MINUTE;

const soundIds = 'screens.SoundScreen';

describe.each(BOTH_SIZES)('in %s', (_, viewport) => {
  test('a new language applies at once, also to receipts and weekdays', async () => {
    const kitchen = await openKitchen(viewport);
    const { page, press, errors, fastForward } = kitchen;
    const { operator } = kitchen.sandbox;
    await openSettings(kitchen, 'printer');
    await page.getByTestId('screens.PrinterScreen.toggle').click();
    await page.getByTestId('screens.PrinterScreen.discoveryContent.printer.SIM:kitchen-selected').waitFor();
    await leaveSettings(kitchen, 'printer');

    // Added before the page opens, so that the first load of the languages already fails.
    operator.addFault({ operation: 'getAppLocales2', http_status: 503 });
    await openSettings(kitchen, 'language');
    await page.getByText('An error occurred while attempting to load languages').waitFor();
    operator.clearFaults();
    await press('Retry');

    operator.addFault({ operation: 'setProfileInfo2', http_status: 503 });
    await page.getByText('Dansk').click();
    // The error itself is in Danish: the app has switched although the platform refused to save
    // the choice.
    await page.getByText('Sproget kunne ikke gemmes').waitFor();
    operator.clearFaults();
    await page.getByText('Eesti').click();
    await page.getByTestId('locale-et-EE-selected').waitFor();
    // count() reads the page once and doesn't wait, so it has to come after the wait for the
    // selected mark.
    expect(await page.getByText('Keelt ei õnnestunud salvestada').count()).toBe(0);
    await leaveSettings(kitchen, 'language');

    // Three days are 259,200 seconds. That is less than a week, so the weekday can't be mistaken
    // for today's.
    operator.setAvailability({ provider_id: kitchen.providerIds[0] ?? 0, status: 'busy', seconds: 3 * DAY });
    // Uses the real time, which still agrees with the app's here because fastForward is called
    // only further down.
    const weekday = new Intl.DateTimeFormat('et-EE', { weekday: 'long' }).format(Date.now() + 3 * DAY * 1000);
    await page.getByTestId('components.AvailabilityStatus.view').getByText(weekday).waitFor();

    await fastForward(MINUTE);
    const order = kitchen.placeOrder();
    // press looks for the exact name, so this also proves that the button is in Estonian.
    await press('Uued tellimused');
    // The wait for the response starts before the click, or a quick response could be missed.
    await Promise.all([
      page.waitForResponse('**/sandbox/printers/jobs'),
      page.getByTestId('print-order-receipt').click(),
    ]);
    expect(JSON.stringify(operator.readPrintJobs().at(-1))).toContain(`tellimus #${order.reference}`);
    expect(errors).toEqual([]);
  });

  test('a test sound plays until staff stop it, or until an order rings', async () => {
    const kitchen = await openKitchen(viewport);
    const { page, press, errors } = kitchen;
    // A locator looks nothing up until it is used, so it can be made before the sheet exists.
    const sheet = page.getByTestId(`${soundIds}.PlayingTestSoundModal.modal`);
    await openSettings(kitchen, 'sound');
    await press('Test new order sound');
    await waitForRing(page);
    await press('Stop playing');
    await waitForSilence(page);

    // This sound is left playing, so that the order has something to interrupt.
    await press('Test start preparation sound');
    await waitForRing(page);
    await kitchen.fastForward(MINUTE);
    kitchen.placeOrder();
    const alert = page.getByTestId('screens.IncomingOrderModal');
    await alert.waitFor();
    // Nobody presses "Stop playing" this time: the order alone has to close the sheet.
    await sheet.waitFor({ state: 'detached' });
    await waitForRing(page);
    await alert.click();
    await waitForSilence(page);
    expect(await sheet.count()).toBe(0);
    expect(errors).toEqual([]);
  });

  test('staff can check whether the app is up to date', async () => {
    const kitchen = await openKitchen(viewport);
    const { page, press, errors } = kitchen;
    const { operator } = kitchen.sandbox;
    await openSettings(kitchen, 'about');
    // Checks only the form of the date and time, because the moment differs from run to run.
    await page.getByText(/^Last checked on \d+ \w{3} \d{4}, \d\d:\d\d\.$/).waitFor();

    operator.addFault({ operation: 'appOpened2', answer: 'drop' });
    await press('Check for updates');
    await page.getByText("Couldn't check for updates").waitFor();
    operator.clearFaults();
    operator.setVersionVerdict({ verdict: 'deprecated' });
    await press('Check for updates');
    // A deprecated version can still be used: the notice can be put off, but the page goes on
    // saying that an update is required.
    await press('Remind me later');
    await page.getByText('Update required.').waitFor();
    expect(errors).toEqual([]);
  });

  test('developers can switch the app to another platform, and back', async () => {
    const kitchen = await openKitchen(viewport);
    const { page, press, errors, sandbox } = kitchen;
    // The clean-up in openApp knows only the sandboxes that it started itself. This one has to be
    // closed here, also when a step fails.
    const other = await startSandbox();
    /** Waits for the page to load, because the login screen already shows before the restart. */
    const restart = (name: string) => Promise.all([page.waitForEvent('load'), press(name)]);
    try {
      const { username } = other.operator.addAccount();
      // Set before the reload, so that the app starts with the flag and lists the developer
      // settings.
      sandbox.operator.setFlags({ signed_in: { enable_developers_settings: true } });
      await page.reload();
      await page.getByTestId('v2.home').waitFor();
      await openSettings(kitchen, 'developerSettings');
      await page.getByRole('switch', { name: 'Enable developer settings' }).click();
      await kitchen.find('Custom', 'radio').click();
      await press('Sure');
      const address = page.getByRole('textbox', { name: 'Enter base url' });
      // This has no scheme, so the field refuses it once it loses the focus.
      await address.fill('127.0.0.1');
      await address.blur();
      await page.getByText('Enter a full address').waitFor();
      await address.fill(other.url);
      await restart('Apply');
      const { accounts } = sandbox.operator.readOverview();
      // Switching must also sign staff out of the first platform. The account is found by its
      // restaurant, because the kitchen doesn't hand out the username. If no account matches, the
      // result is undefined and the check fails too.
      expect(accounts.find(({ providers }) => providers[0]?.provider_id === kitchen.providerIds[0])?.sessions).toBe(0);

      await signIn(kitchen, username);
      await page.getByTestId('v2.home').waitFor();
      // The session on the second sandbox shows that the sign-in really went there.
      expect(other.operator.readOverview().accounts.find((one) => one.username === username)?.sessions).toBe(1);

      // The developer settings must be reachable even if the chosen platform is not.
      await other.close();
      await page.reload();
      await page.getByTestId('rootSpinner').waitFor();
      // Skips 30 seconds of the start that can't succeed, after which the reset has to be on
      // offer.
      await kitchen.fastForward(30);
      await restart('Reset developer settings');
      await signIn(kitchen, 'restaurant');
      await page.getByTestId('v2.home').waitFor();
      expect(errors).toEqual([]);
    } finally {
      // After a full run this is the second call, so close has to bear being called twice.
      await other.close();
    }
  });
});
