import { LANDSCAPE } from '../support/openApp';
import { openKitchen, rings } from './support/openKitchen';

/** Seconds. An app that fails again and again is not restarted more often. */
const UNTIL_NEXT_RESTART = 1801;
const DAY = 86_400;

/** Staff are signed in, and the service runs. */
const openKeptAlive = async (languageTag?: string) => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start(languageTag ? { languageTag } : {});
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service?.hasRun);
  return { kitchen, tablet, finger };
};

test('behind another app a tablet rings, also when it crashes or Android ends it, until staff log out', async () => {
  const { kitchen, tablet, finger } = await openKeptAlive();
  tablet.move(true);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);

  tablet.crash();
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  expect(tablet.faults).toEqual([]);
  // The platform is away just then, so that only timers can ask again.
  kitchen.hangUp();
  const restarted = await kitchen.start({ isInBackground: true });
  await kitchen.letPassSlowly(10);
  kitchen.answer();
  await kitchen.waitForRing(restarted.tablet);

  restarted.tablet.stop();
  expect(restarted.tablet.faults).toEqual([]);
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.waitForRing(returned.tablet);

  kitchen.letPass(UNTIL_NEXT_RESTART);
  // An answer that was under way just then makes the tablet's clock look wrong, until the next one comes.
  await kitchen.letPassSlowly(10);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  returned.tablet.crash();
  await returned.finger.waitFor('the restart', () => returned.tablet.state.isRestarting);
  returned.tablet.stop();
  expect(returned.tablet.faults).toEqual([]);
  const last = await kitchen.start({ isInBackground: true, hasScreen: false, isReloaded: true });
  await kitchen.waitForRing(last.tablet);

  last.tablet.show();
  await last.finger.pressId('screens.IncomingOrderModal');
  await last.finger.press('Accept');
  await last.finger.pressId('v2.menuButton');
  await last.finger.pressId('screens.Settings.title');
  await last.finger.pressId('screens.SettingsScreen.list.profile');
  await last.finger.pressId('screens.Profile.logOut');
  await last.finger.waitForId('screens.Login.username');
  await last.finger.waitFor('the end of the service', () => !kitchen.disk.service);
  expect(last.tablet.faults).toEqual([]);
});

test('swiped away on a dead line the app ends; opened again it rings behind another app as before', async () => {
  const { kitchen, tablet, finger } = await openKeptAlive();
  kitchen.hangUp();
  tablet.swipeAway();
  await finger.waitFor('the end of the service', () => !kitchen.disk.service);
  // Nothing of the farewell may be left for later.
  await kitchen.letPassSlowly(10);

  kitchen.answer();
  tablet.show();
  await finger.waitFor('the service', () => kitchen.disk.service);
  tablet.move(true);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  expect(tablet.faults).toEqual([]);
});

test('a day later Android ends the process: the app is back in time for the next order', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.move(true);
  kitchen.letPass(DAY);
  tablet.stop();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.waitForRing(returned.tablet);
  expect([...tablet.faults, ...returned.tablet.faults]).toEqual([]);
});

test('Android may end the service that it brought back: opened again, the app has it anew', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.stop();
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.letPassSlowly(10);
  // Without a notice it lasts a minute.
  kitchen.disk.service = undefined;
  returned.tablet.show();
  await returned.finger.waitFor('the service', () => kitchen.disk.service?.hasRun);
  expect([...tablet.faults, ...returned.tablet.faults]).toEqual([]);
});

test('a push wakes the app that Android has ended, and it stays awake', async () => {
  const { kitchen, tablet } = await openKeptAlive();
  tablet.stop();
  const woken = await kitchen.start({ isInBackground: true, hasScreen: false, push: { type: 'incoming_order' } });
  await kitchen.letPassSlowly(10);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(woken.tablet);
  expect(woken.tablet.faults).toEqual([]);
});

test('staff may close the app while its service is only about to start', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service);
  expect(kitchen.disk.service?.hasRun).toBe(false);
  tablet.swipeAway();
  await finger.waitFor('the end of the service', () => !kitchen.disk.service);
  expect(tablet.faults).toEqual([]);
});

test('brought back without a screen, the app tells of an order in the language of staff, also when the platform’s languages come late', async () => {
  const { kitchen, tablet } = await openKeptAlive('pl-PL');
  tablet.stop();

  kitchen.answerLate('getAppLocales2', 500);
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false, languageTag: 'pl-PL' });
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(returned.tablet);
  expect(returned.tablet.notices).toMatchObject([{ title: 'Otrzymano nowe zamówienie' }]);
  await kitchen.letPassSlowly(10);
  expect(kitchen.disk.async.get('TarvDeliveryProvider.languageLocale')).toBe('pl-PL');
  expect(returned.tablet.faults).toEqual([]);
});

test('swiped away where the platform keeps the app running, it goes on ringing until staff open it and tap the alert', async () => {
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

  tablet.show();
  await finger.pressId('screens.IncomingOrderModal');
  await finger.press('Accept');
  expect(rings(tablet)).toBe(false);
  tablet.swipeAway();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  expect(tablet.faults).toEqual([]);
});
