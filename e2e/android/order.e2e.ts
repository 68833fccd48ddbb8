import { BOTH_SIZES, LANDSCAPE } from '../support/openApp';
import { pause } from './support/createFinger';
import { openKitchen, rings } from './support/openKitchen';

const MINUTE = 60;

test.each(BOTH_SIZES)('in %s the Android app starts, rings, restarts and accepts', async (_, size) => {
  const kitchen = await openKitchen(size);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  kitchen.fastForward(MINUTE);
  const order = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await finger.waitFor('the ring', () => rings(tablet));

  tablet.crash();
  await finger.waitFor('the restart', () => tablet.state.isRestarting && !rings(tablet));
  tablet.stop();
  expect(tablet.faults).toEqual([]);

  const next = await kitchen.start();
  await next.finger.waitForId('v2.home');
  kitchen.fastForward(MINUTE);
  await next.finger.waitFor('the ring after the restart', () => rings(next.tablet));
  await next.finger.look();
  await next.finger.endAlert(async () => {
    next.finger.goBack();
    // The slide of the alert has ended by now, but nobody has seen the order yet.
    await pause(700);
    next.finger.goBack();
  });
  expect(next.tablet.state.isInBackground).toBe(false);
  await next.finger.waitFor('silence', () => !rings(next.tablet));
  await next.finger.press('Accept');
  await next.finger.waitFor('the accepted order', () => kitchen.readState(order) === 'accepted');
  // In portrait, the app returns to the list by itself once the platform has answered.
  await next.finger.waitFor('the order list', () => !next.finger.findId('navigation.orderBackBtn'));
  await next.finger.look();

  await next.finger.pressId('v2.menuButton');
  await next.finger.pressId('screens.Settings.title');
  await next.finger.waitForId('screens.SettingsScreen.list.printer');
  next.finger.goBack();
  await next.finger.waitFor('the orders', () => !next.finger.findId('screens.SettingsScreen.list.printer'));
  next.finger.goBack();
  await next.finger.waitFor('the home screen of the device', () => next.tablet.state.isInBackground);
  expect(next.tablet.faults).toEqual([]);
});

test('a thumb that scrolls or rests on the button of an order neither accepts the order nor reports it ready', async () => {
  const kitchen = await openKitchen(LANDSCAPE);
  const { tablet, finger } = await kitchen.start();
  await finger.signIn(kitchen.username);
  const order = kitchen.placeOrder({ delivery_type: 'takeaway' });
  kitchen.fastForward(MINUTE);
  await finger.endAlert();
  const scrollFromAccept = await finger.rest('Accept');
  await finger.look();
  scrollFromAccept(-120, -30);
  await finger.look();
  const liftFromAccept = await finger.rest('Accept');
  await finger.look();
  for (const _ of ['a tap', 'another one']) await finger.pressId('v2.menuButton');
  await finger.look();
  expect(kitchen.readState(order)).not.toBe('accepted');
  // Beside the thumb, staff can press the button itself.
  await finger.press('Accept');
  await finger.waitFor('the accepted order', () => kitchen.readState(order) === 'accepted');
  liftFromAccept();
  await finger.look();

  const liftFromReady = await finger.rest('Ready For Pickup');
  await finger.look();
  kitchen.placeOrder();
  kitchen.fastForward(MINUTE);
  await finger.waitFor('the ring', () => rings(tablet));
  await finger.look();
  await finger.pressId('screens.IncomingOrderModal');
  // Where the alert covers the button.
  await finger.press('Ready For Pickup');
  liftFromReady();
  // A thumb on the alert itself doesn't matter.
  await finger.rest('New Orders');
  await finger.endAlert();
  expect(kitchen.readState(order)).toBe('accepted');
  expect(tablet.faults).toEqual([]);
});
