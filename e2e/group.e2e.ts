/*
 * Takes two orders of different kitchens through one group account at the same time, from the ring
 * to the handover. The test places the orders, presses buttons in the app and waits until the
 * platform has the matching state, while fastForward replaces the real waiting. Buttons act on the
 * order whose details are open, so the test has to open the right one before it presses.
 */
import { openKitchen, type PlacedOrder } from './support/openKitchen';
import { waitForRing, waitForSilence } from './support/sounds';

const MINUTE = 60;

test('a group account cooks orders of two kitchens in parallel, one for a courier and one for its own driver', async () => {
  const kitchen = await openKitchen(undefined, 'group');
  const { page, press, fastForward, providerIds, errors } = kitchen;
  const [sushiBar, , grill] = providerIds;
  const open = async ({ reference }: PlacedOrder, kitchenName: string) => {
    await page.getByTestId('screens.OrderManagement.OrderListRow').filter({ hasText: reference }).click();
    await page.getByTestId('components.OrderCard.detailsScreen').getByText(kitchenName).waitFor();
  };
  await fastForward(MINUTE);

  const rolls = kitchen.placeOrder({ provider_id: sushiBar, delivery_type: 'platform' });
  const souvlaki = kitchen.placeOrder({ provider_id: grill, delivery_type: 'own_delivery' });
  await waitForRing(page);
  await press('New Orders');
  await waitForSilence(page);
  await open(rolls, 'Sakura Bowl');
  await press('Accept and start preparing');
  await open(souvlaki, 'Το Ψητοπωλείο');
  await press('Accept');
  await kitchen.waitForState(rolls, 'preparing');
  await kitchen.waitForState(souvlaki, 'preparing');

  await fastForward(15 * MINUTE);
  // The souvlaki order was accepted last and its details are still open, so these two presses
  // belong to it.
  await press('Ready For Pickup');
  await press('Picked up');
  await open(rolls, 'Sakura Bowl');
  await press('Ready For Pickup');
  await kitchen.waitForState(rolls, 'waiting_pickup');
  await fastForward(MINUTE / 2);
  // Nobody presses "Picked up" for this order: with platform delivery, the state changes without
  // the kitchen once the time has passed.
  await kitchen.waitForState(rolls, 'picked_up');
  await open(souvlaki, 'Το Ψητοπωλείο');
  await press('Delivered');
  await page.getByText('You have no active orders').waitFor();
  expect(errors).toEqual([]);
});
