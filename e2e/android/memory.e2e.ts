import { readFileSync } from 'node:fs';
import { LANDSCAPE } from '../support/openApp';
import { openKitchen } from './support/openKitchen';
import { findBundle } from './support/openTablet';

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

test('the bundle has only one copy of RxJS', () => {
  const copies = readFileSync(findBundle(), 'utf8').match(/function isSubscription\(/g);
  expect(copies).toHaveLength(1);
});
