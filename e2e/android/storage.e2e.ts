import { PORTRAIT } from '../support/openApp';
import { openKitchen } from './support/openKitchen';

/** A tablet that was switched off while staff were signed in. */
const openSignedIn = async () => {
  const kitchen = await openKitchen(PORTRAIT);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  tablet.stop();
  return kitchen;
};

test.each([
  ['with its screen', {}],
  ['in the background', { isInBackground: true, hasScreen: false }],
])('a tablet that started %s while Android could not decrypt its data soon rings without a login', async (_, how) => {
  const kitchen = await openSignedIn();
  kitchen.disk.brokenKeys.add('key_v1');
  const { tablet, finger } = await kitchen.start(how);
  await kitchen.letPassSlowly(30);
  expect(tablet.state.isRestarting).toBe(false);
  kitchen.disk.brokenKeys.clear();
  await kitchen.letPassSlowly(11);
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  const restarted = await kitchen.start({ ...how, isReloaded: true });
  await kitchen.waitForRing(restarted.tablet);
});

test.each([
  ['as soon as Android can decrypt data again', true],
  ['with another key if Android never can', false],
])('a login without the saved data is saved %s', async (_, isTemporary) => {
  const kitchen = await openSignedIn();
  kitchen.disk.brokenKeys.add('key_v1');
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  if (isTemporary) kitchen.disk.brokenKeys.clear();
  await finger.waitFor('the restart', () => {
    kitchen.fastForward(10);
    return tablet.state.isRestarting;
  });
  tablet.stop();
  await (await kitchen.start({ isReloaded: true })).finger.waitForId('v2.home');
});

test('a login without the saved data is saved, but does not restart the app, while there are orders', async () => {
  const kitchen = await openSignedIn();
  kitchen.disk.brokenKeys.add('key_v1');
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  kitchen.placeOrder();
  await kitchen.waitForRing(tablet);
  kitchen.disk.brokenKeys.clear();
  await kitchen.letPassSlowly(25);
  expect(tablet.state.isRestarting).toBe(false);
  tablet.stop();
  await (await kitchen.start()).finger.waitForId('v2.home');
});

test('staff who signed out while Android could not decrypt the saved data stay signed out', async () => {
  const kitchen = await openSignedIn();
  kitchen.disk.brokenKeys.add('key_v1');
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.look();
  await finger.signOut();
  kitchen.disk.brokenKeys.clear();
  await kitchen.letPassSlowly(11);
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  await (await kitchen.start({ isReloaded: true })).finger.waitForId('screens.Login.username');
});

/** Starts a tablet that has read its encryption key before, and now loses every secret that the app reads. */
const startForgetful = async () => {
  const kitchen = await openSignedIn();
  const { tablet, finger } = await kitchen.start();
  await finger.waitForId('v2.home');
  tablet.stop();
  kitchen.disk.isForgetful = true;
  return { kitchen, ...(await kitchen.start()) };
};

test('staff stay signed in when Android deletes every secret that the app reads during a short outage', async () => {
  const { kitchen, tablet, finger } = await startForgetful();
  await kitchen.letPassSlowly(5);
  kitchen.disk.isForgetful = false;
  await kitchen.letPassSlowly(6);
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  // One restart is enough, even if the app could not replace the deleted copy of its key.
  for (const copy of ['mmkv_key_encrypted', 'mmkv_key_encrypted.copy']) {
    expect(kitchen.disk.secure.delete(`key_v1-${copy}`)).toBe(true);
    const restarted = await kitchen.start({ isReloaded: true });
    await restarted.finger.waitForId('v2.home');
    restarted.tablet.stop();
  }
});

test('if the outage lasts, the app restarts only once', async () => {
  const { kitchen, tablet, finger } = await startForgetful();
  await kitchen.letPassSlowly(11);
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  tablet.stop();
  const restarted = await kitchen.start({ isReloaded: true });
  await kitchen.letPassSlowly(22);
  expect(restarted.tablet.state.isRestarting).toBe(false);
});

test('staff stay signed in after a power cut while the app was saving', async () => {
  const kitchen = await openSignedIn();
  for (const file of kitchen.disk.mmkv.values()) file.isTorn = true;
  await (await kitchen.start()).finger.waitForId('v2.home');
});
