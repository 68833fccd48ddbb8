import { LANDSCAPE } from '../support/openApp';
import { openKitchen } from './support/openKitchen';

test('an app that cannot start because of an update installs the next one', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const broken = { hasUpdate: true, isReloaded: true, hasScreen: false };
  const first = await kitchen.start(broken);
  first.tablet.crash();
  await first.finger.waitFor('the restart', () => first.tablet.state.isRestarting);
  first.tablet.stop();

  const { tablet, finger } = await kitchen.start(broken);
  tablet.crash();
  await kitchen.letPassSlowly(65);
  expect(tablet.state.isRestarting).toBe(false);
  kitchen.disk.offeredUpdate = 'update';
  await kitchen.letPassSlowly(65);
  await finger.waitFor('the restart', () => tablet.state.isRestarting);
  expect(kitchen.disk.fetchedUpdate).toBe('update');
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
