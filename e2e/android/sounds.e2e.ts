import { LANDSCAPE } from '../support/openApp';
import { openKitchen, rings } from './support/openKitchen';

test('the app rings after Android has emptied the cache, and continues to ring after its audio player has failed', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the sounds', () => tablet.players.length === 4);
  kitchen.emptyCache();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);

  for (const player of tablet.players) player.fail();
  expect(rings(tablet)).toBe(false);
  await finger.waitFor('the ring of a new player', () => rings(tablet));
  expect(tablet.faults).toEqual([]);
});
