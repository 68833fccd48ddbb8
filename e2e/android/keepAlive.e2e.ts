import { LANDSCAPE } from '../support/openApp';
import { openKitchen, rings, UNTIL_NEXT_RESTART } from './support/openKitchen';

const DAY = 86_400;

/** Signs in, and waits until the service runs. */
const openKeptAlive = async (languageTag?: string) => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start(languageTag ? { languageTag } : {});
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service?.hasRun);
  return { kitchen, tablet, finger };
};

test('in the background the app rings, also after a crash or after Android has killed it, until staff log out', async () => {
  const { kitchen, tablet, finger } = await openKeptAlive();
  tablet.move(true);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);

  tablet.crash();
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  expect(tablet.faults).toEqual([]);
  // The platform doesn't respond at first, so the app needs working timers to repeat its requests.
  kitchen.stopResponding();
  const restarted = await kitchen.start({ isInBackground: true, isReloaded: true });
  await kitchen.letPassSlowly(10);
  kitchen.respondAgain();
  await kitchen.waitForRing(restarted.tablet);

  restarted.tablet.stop();
  expect(restarted.tablet.faults).toEqual([]);
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.waitForRing(returned.tablet);

  kitchen.fastForward(UNTIL_NEXT_RESTART);
  // A response that was pending during the jump makes the tablet's clock look wrong, until the next one comes.
  await kitchen.letPassSlowly(10);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  returned.tablet.crash();
  await returned.finger.waitFor('the restart', () => returned.tablet.state.isRestarting);
  returned.tablet.stop();
  expect(returned.tablet.faults).toEqual([]);
  const last = await kitchen.start({ isInBackground: true, hasScreen: false, isReloaded: true });
  await kitchen.waitForRing(last.tablet);

  last.tablet.open();
  await last.finger.endAlert();
  await last.finger.press('Accept');
  await last.finger.signOut();
  await last.finger.waitFor('the end of the service', () => !kitchen.disk.service);
  expect(last.tablet.faults).toEqual([]);
});

test('the app ends when it is swiped away, even if the platform does not respond; opened again, it rings as before', async () => {
  const { kitchen, tablet, finger } = await openKeptAlive();
  kitchen.stopResponding();
  tablet.swipeAway();
  await finger.waitFor('the end of the service', () => !kitchen.disk.service);
  // By now all work for the end of the app has to be finished.
  await kitchen.letPassSlowly(10);

  kitchen.respondAgain();
  tablet.open();
  await finger.waitFor('the service', () => kitchen.disk.service);
  tablet.move(true);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  expect(tablet.faults).toEqual([]);
});

test('when Android kills the process after a day, the service restarts the app in time for the next order', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.move(true);
  kitchen.fastForward(DAY);
  tablet.stop();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.waitForRing(returned.tablet);
  expect([...tablet.faults, ...returned.tablet.faults]).toEqual([]);
});

test('when Android ends the service that it had restarted, opening the app starts it again', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.stop();
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.letPassSlowly(10);
  // Android ends a service without a notification after a minute.
  kitchen.disk.service = undefined;
  returned.tablet.open();
  await returned.finger.waitFor('the service', () => kitchen.disk.service?.hasRun);
  expect([...tablet.faults, ...returned.tablet.faults]).toEqual([]);
});

test.each([
  ['killed the app', false],
  ['ended its service to save power', true],
])('after Android has %s, a push starts it again, and the app keeps running', async (_, isServiceGone) => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.stop();
  if (isServiceGone) kitchen.disk.service = undefined;
  const woken = await kitchen.start({ isInBackground: true, hasScreen: false, push: { type: 'incoming_order' } });
  await kitchen.letPassSlowly(10);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(woken.tablet);
  expect(woken.tablet.faults).toEqual([]);
});

test('after a push that is not urgent, the app keeps running, although Android refuses to start its service', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.stop();
  kitchen.disk.service = undefined;
  const push = { push: { type: 'incoming_order' }, isPushUrgent: false };
  const woken = await kitchen.start({ isInBackground: true, hasScreen: false, ...push });
  await kitchen.letPassSlowly(10);
  // By then Expo has ended its own task for the push.
  kitchen.fastForward(900);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(woken.tablet);
  expect(woken.tablet.faults).toEqual([]);
});

test('after a native error, React Native ends the scripts, and the service starts them again', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  // Before that, React Native removes the screen. For the app, this is the same as a swipe.
  tablet.swipeAway();
  await kitchen.letPassSlowly(1);
  tablet.stop();
  const restart = { isInBackground: true, hasScreen: false, isReloaded: true, hasCrashReporters: true };
  const restarted = await kitchen.start(restart);
  restarted.tablet.runService(true);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(restarted.tablet);
  expect(JSON.stringify(restarted.tablet.crashReports[0])).toContain('stopped after a native error');
  expect([...tablet.faults, ...restarted.tablet.faults]).toEqual([]);
});

test('after hours in the background, Android removes the screen of the app, which still rings', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.move(true);
  await kitchen.letPassSlowly(2);
  kitchen.fastForward(7 * 3600);
  await kitchen.letPassSlowly(10);
  tablet.swipeAway();
  await kitchen.letPassSlowly(10);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  expect(tablet.faults).toEqual([]);
});

test('restarted in the background, it still shows a notification, and goes on when Android removes its screen', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.move(true);
  kitchen.fastForward(4 * 3600);
  tablet.stop();
  const restarted = await kitchen.start({ isInBackground: true, isReloaded: true });
  await kitchen.letPassSlowly(12);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(restarted.tablet);
  await restarted.finger.waitFor('the notification', () => restarted.tablet.notifications.length > 0);
  kitchen.fastForward(3 * 3600);
  await kitchen.letPassSlowly(10);
  restarted.tablet.swipeAway();
  await kitchen.letPassSlowly(10);
  expect(kitchen.disk.service).toBeDefined();
  expect(restarted.tablet.faults).toEqual([]);
});

test('staff can close the app while its service is starting', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service);
  expect(kitchen.disk.service?.hasRun).toBe(false);
  tablet.swipeAway();
  await finger.waitFor('the end of the service', () => !kitchen.disk.service);
  expect(tablet.faults).toEqual([]);
});

test('restarted without a screen, the app shows its notifications in the language of staff', async () => {
  const { kitchen, tablet } = await openKeptAlive('pl-PL');
  tablet.stop();

  kitchen.delayResponses('getAppLocales2', 500);
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false, languageTag: 'pl-PL' });
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(returned.tablet);
  await returned.finger.waitFor('the notification', () => returned.tablet.notifications.length > 0);
  expect(returned.tablet.notifications).toMatchObject([{ title: 'Otrzymano nowe zamówienie' }]);
  await kitchen.letPassSlowly(10);
  expect(kitchen.disk.async.get('TarvDeliveryProvider.languageLocale')).toBe('pl-PL');
  expect(returned.tablet.faults).toEqual([]);
});

test('with `enable_kill_on_swipe` off, a swiped-away app keeps ringing until staff open it and tap the alert', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  kitchen.setFlags({ enable_kill_on_swipe: false });
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  tablet.swipeAway();
  await kitchen.letPassSlowly(10);
  expect(rings(tablet)).toBe(true);

  tablet.open();
  await finger.endAlert();
  await finger.press('Accept');
  expect(rings(tablet)).toBe(false);
  tablet.swipeAway();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  expect(tablet.faults).toEqual([]);
});

test.each([
  ['behind another app', true],
  ['without a screen', false],
])(
  '%s, the app comes to the front to ring, and only its alert can be used on the lock screen',
  async (_, hasScreen) => {
    const { kitchen, tablet } = await openKeptAlive();
    tablet.stop();
    const returned = await kitchen.start({ isInBackground: true, hasScreen, canDrawOverlays: true });
    kitchen.placeOrder({ delivery_type: 'takeaway' });
    await kitchen.waitForRing(returned.tablet);
    await returned.finger.waitFor('the app', () => !returned.tablet.state.isInBackground);
    await returned.finger.waitFor('the alert on the lock screen', () => returned.tablet.state.isOnLockScreen);
    await returned.finger.endAlert();
    expect(returned.tablet.state.isOnLockScreen).toBe(false);
    expect(returned.tablet.faults).toEqual([]);
  },
);
