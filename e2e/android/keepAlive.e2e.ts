import { LANDSCAPE } from '../support/openApp';
import { openKitchen } from './support/openKitchen';

test('behind another app a tablet rings, also when it crashes or Android ends it, until staff log out', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service);
  expect(kitchen.disk.service).toMatchObject({
    taskTitle: 'Tarv Merchant App',
    taskDesc: 'This notification keeps you connected while the app is in the background.',
  });
  tablet.move(true);
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);

  tablet.crash();
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  expect(tablet.faults).toEqual([]);
  const restarted = await kitchen.start({ isInBackground: true });
  await kitchen.waitForRing(restarted.tablet);

  restarted.tablet.stop();
  expect(restarted.tablet.faults).toEqual([]);
  const returned = await kitchen.start({ isInBackground: true, hasScreen: false });
  await kitchen.waitForRing(returned.tablet);

  returned.tablet.show();
  await returned.finger.pressId('screens.IncomingOrderModal');
  await returned.finger.press('Accept');
  await returned.finger.pressId('v2.menuButton');
  await returned.finger.pressId('screens.Settings.title');
  await returned.finger.pressId('screens.SettingsScreen.list.profile');
  await returned.finger.pressId('screens.Profile.logOut');
  await returned.finger.waitForId('screens.Login.username');
  await returned.finger.waitFor('the end of the service', () => !kitchen.disk.service);
  expect(returned.tablet.faults).toEqual([]);
});

test('swiped away on a dead line the app ends; opened again it rings behind another app as before', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service);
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
