import { LANDSCAPE, PORTRAIT } from '../support/openApp';
import { openKitchen, rings, UNTIL_NEXT_RESTART } from './support/openKitchen';
import { STATUS_BAR } from './support/openTablet';

const LOST = 'an unhandled rejection';

test('a tapped notification starts the app with its web page, which can open the phone app', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const first = await kitchen.start();
  await first.finger.signIn(kitchen.username);
  first.tablet.stop();

  const url = 'https://support.example/cases/1';
  const { tablet, finger } = await kitchen.start({
    tapped: { type: 'kelvane_push', web_deeplink: JSON.stringify({ url }) },
  });
  const page = await finger.waitFor('the page', () =>
    tablet.findNode(({ props }) => props.newSource?.uri?.startsWith(url) === true),
  );

  const ask = (address: string) =>
    tablet.run(() => tablet.sendEvent(page, 'topShouldStartLoadWithRequest', { url: address, lockIdentifier: 1 }));
  const fail = { url, title: '', code: -2, description: 'net::ERR_ADDRESS_UNREACHABLE' };
  tablet.run(() => tablet.sendEvent(page, 'topLoadingError', fail));
  await finger.waitFor('the notice', () => finger.findText('Something went wrong'));
  ask('market://details?id=any.other.app');
  expect(tablet.state.isInBackground).toBe(false);
  ask('tel:+3725550100');
  await finger.waitFor('the telephone', () => tablet.state.isInBackground);
  expect(tablet.faults).toEqual([]);
});

test('the back button dismisses an alert over the support page, and does not go back on that page, which has just moved on', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  for (const id of ['v2.menuButton', 'screens.Support.title']) {
    await finger.pressId(id);
    await finger.look();
  }
  const page = await finger.waitFor('the page', () => tablet.findNode(({ props }) => Boolean(props.newSource?.uri)));
  kitchen.fastForward(60);
  kitchen.placeOrder();
  await kitchen.waitForRing(tablet);
  const place = { url: page.props.newSource?.uri, title: '', loading: false, canGoBack: true, canGoForward: false };
  tablet.run(() => tablet.sendEvent(page, 'topLoadingProgress', { ...place, progress: 1 }));
  await finger.look();
  await finger.endAlert(finger.goBack);
  await finger.waitFor('silence', () => !rings(tablet));
  expect(tablet.faults).toEqual([]);
});

test('staff enable all permissions, and the app sends its device metrics', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.press('Enable all');
  await finger.waitFor('the end of the reminder', () => !finger.findText('Enable all'));
  const metrics = await finger.waitFor('the metrics', () => {
    kitchen.fastForward(5);
    const texts = kitchen.readRequests('log').map(({ request }) => JSON.stringify(request));
    return texts.find((text) => text.includes('DeviceMetrics'));
  });
  expect(metrics).toContain('"memoryUsed":200');
  expect(metrics).toContain('"permissions.disableBatteryOptimization":"granted"');
  expect(tablet.faults).toEqual([]);
});

test('a phone stays in portrait, also after Android has created its activity again', async () => {
  const { tablet, finger } = await (await openKitchen(PORTRAIT)).start();
  await finger.waitFor('the lock', () => tablet.state.isUpright);
  tablet.swipeAway();
  tablet.open();
  await finger.waitFor('the lock of the next screen', () => tablet.state.isUpright);
  expect(tablet.faults).toEqual([]);
});

test('an update that was published without the platform’s address still connects to the platform', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start({ hasUpdate: true });
  await finger.signIn(kitchen.username);
  expect(tablet.faults).toEqual([]);
});

test('staff who denied notifications for good are led to the device’s settings', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start({ isRefused: true });
  await finger.signIn(kitchen.username);
  await finger.press('Enable all');
  await finger.waitFor('the settings', () => tablet.state.isInBackground);
  expect(tablet.faults).toEqual([]);
});

test('the device’s language is sent without the script and the regional preferences in its tag', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start({ languageTag: 'az-Latn-AZ-u-mu-celsius' });
  await finger.waitForId('screens.Login.username');
  expect(kitchen.readRequests('getTranslations')).toMatchObject([{ request: { locale: 'az-AZ' } }]);
  expect(tablet.faults).toEqual([]);
});

test.each([
  ['without crash reporters', false],
  ['with both crash reporters', true],
])('an unhandled promise rejection is logged %s', async (_, hasCrashReporters) => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start({ hasCrashReporters });
  await finger.waitForId('screens.Login.username');
  tablet.reject(LOST);
  await finger.waitFor('the log', () => [...kitchen.disk.files.values()].join().includes(LOST));
  const reports = hasCrashReporters ? [{ errors: [{ errorMessage: LOST }] }] : [];
  expect(tablet.crashReports).toMatchObject(reports);
  expect(tablet.faults).toEqual([expect.stringContaining(LOST)]);
});

test('with both crash reporters, the app restarts after every fatal error, not only after the first', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start({ hasCrashReporters: true });
  await finger.waitForId('screens.Login.username');
  for (const count of ['first', 'second']) {
    tablet.state.isRestarting = false;
    tablet.crash();
    await finger.waitFor(`the ${count} restart`, () => tablet.state.isRestarting);
    kitchen.fastForward(UNTIL_NEXT_RESTART);
  }
});

test('the texts about the network state are not covered by the status bar', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  const waitForFree = (text: string) =>
    finger.waitFor(`${text}, free to read`, () => {
      const view = finger.findText(text);
      return view && tablet.rectOf(view).y >= STATUS_BAR;
    });
  tablet.connect(false);
  await waitForFree('No internet connection');
  tablet.connect(true);
  await waitForFree('Back Online');
  await finger.waitFor('the end of the strip', () => !finger.findText('Back Online'));
  expect(tablet.faults).toEqual([]);
});

test('when the tablet runs out of memory because of the app, the app restarts', async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start();
  await finger.waitForId('screens.Login.username');
  tablet.state.memoryUsed = 1500;
  await finger.waitFor('the restart', () => {
    kitchen.fastForward(60);
    return tablet.state.isRestarting;
  });
});
