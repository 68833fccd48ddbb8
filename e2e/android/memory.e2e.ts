import { LANDSCAPE } from '../support/openApp';
import { openKitchen } from './support/openKitchen';

test('requests that were aborted before their response do not stay in memory', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  kitchen.stopResponding();
  await kitchen.letPassSlowly(60);
  kitchen.respondAgain();
  await kitchen.letPassSlowly(60);
  await finger.waitFor('the release of all responses', () => tablet.countResponsesInMemory() === 0);
  expect(tablet.faults).toEqual([]);
});
