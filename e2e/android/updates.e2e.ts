import { LANDSCAPE } from '../support/openApp';
import { openKitchen, UNTIL_NEXT_RESTART } from './support/openKitchen';

test.each([
  ['installs the next one', 'update', 120],
  ['tries again after half an hour', undefined, UNTIL_NEXT_RESTART],
] as const)('an app that cannot start because of an update %s', async (_, offeredUpdate, seconds) => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the service', () => kitchen.disk.service?.hasRun);
  tablet.stop();
  const broken = { hasUpdate: true, isReloaded: true, isInBackground: true, missingModule: 'ExpoAudio' };
  const first = await kitchen.start(broken);
  await first.finger.waitFor('the restart', () => first.tablet.state.isRestarting);
  first.tablet.stop();

  const second = await kitchen.start(broken);
  await kitchen.letPassSlowly(65);
  expect(second.tablet.state.isRestarting).toBe(false);
  kitchen.disk.offeredUpdate = offeredUpdate;
  kitchen.fastForward(seconds);
  await second.finger.waitFor('the restart', () => second.tablet.state.isRestarting);
  expect(kitchen.disk.fetchedUpdate).toBe(offeredUpdate);
});

test.each([
  ['is removed', false],
  ['stays while there are orders', true],
])('an update that was withdrawn %s', async (_, hasOrder) => {
  const kitchen = await openKitchen(LANDSCAPE);
  kitchen.setFlags({ ota_updates_check_interval_ms: 120_000 });
  const { tablet, finger } = await kitchen.start({ hasUpdate: true });
  await finger.signIn(kitchen.username);
  kitchen.disk.offeredUpdate = 'rollback';
  if (hasOrder) kitchen.placeOrder({ delivery_type: 'takeaway' });
  // Only an app that can't start looks for updates so soon.
  await kitchen.letPassSlowly(65);
  expect(kitchen.disk.fetchedUpdate).toBeUndefined();
  await finger.waitFor('the next check', () => {
    kitchen.fastForward(5);
    return kitchen.disk.fetchedUpdate === 'rollback';
  });
  await kitchen.letPassSlowly(5);
  expect(tablet.state.isRestarting).toBe(!hasOrder);
});
