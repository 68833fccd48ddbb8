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

test('the app rings with another player if the first one waits for an audio output', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the sounds', () => tablet.players.length === 4);
  for (const player of tablet.players) player.hang();
  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  await kitchen.letPassSlowly(20);
  expect(tablet.players).toHaveLength(5);
  expect(tablet.faults).toEqual([]);
});

test('the buttons of a Bluetooth speaker neither stop a ring nor start one', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  await finger.waitFor('the sounds', () => tablet.players.length === 4);
  tablet.players[0]?.pressMediaButton('play or pause');
  await kitchen.letPassSlowly(1);
  expect(rings(tablet)).toBe(false);

  kitchen.placeOrder({ delivery_type: 'takeaway' });
  await kitchen.waitForRing(tablet);
  for (const button of ['play or pause', 'stop'] as const) {
    tablet.players.find(({ isPlaying }) => isPlaying)?.pressMediaButton(button);
    expect(rings(tablet)).toBe(false);
    await kitchen.letPassSlowly(2);
    expect(rings(tablet)).toBe(true);
  }
  expect(tablet.faults).toEqual([]);
});

test('the play button of a Bluetooth speaker does not repeat the bell for an order that is due', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  kitchen.placeOrder({ delivery_type: 'takeaway', dispatch_type: 'scheduled', ready_in_seconds: 3600 });
  await kitchen.waitForRing(tablet);
  await finger.endAlert();
  await finger.press('Accept');
  await finger.look();
  const bell = await finger.waitFor('the bell', () => {
    kitchen.fastForward(60);
    return tablet.players.find(({ isPlaying }) => isPlaying);
  });
  await kitchen.letPassSlowly(5);
  expect(bell.isPlaying).toBe(false);
  bell.pressMediaButton('play or pause');
  await kitchen.letPassSlowly(1);
  expect(bell.isPlaying).toBe(false);
  expect(tablet.faults).toEqual([]);
});
