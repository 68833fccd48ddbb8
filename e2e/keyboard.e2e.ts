/*
 * Takes a takeaway order from its arrival to the handover without the mouse. The press function
 * from pressByKeyboard stands in for clicks, and waitForState confirms on the platform that the
 * keys had their effect.
 */
import { openKitchen, pressByKeyboard } from './support/openKitchen';

const MINUTE = 60;

test('by keyboard an order gets a cooking time, is cooked and handed over', async () => {
  const kitchen = await openKitchen();
  const { page, fastForward, errors } = kitchen;
  const press = pressByKeyboard(kitchen);
  await fastForward(MINUTE);

  const order = kitchen.placeOrder({ delivery_type: 'takeaway' });
  await press('New Orders');
  await press('Other');
  await press('20', 'radio');
  await press('Accept order');
  await kitchen.waitForState(order, 'accepted');
  // Lets exactly the cooking time chosen above go by.
  await fastForward(20 * MINUTE);
  await press('Ready For Pickup');
  await press('Picked up');
  await kitchen.waitForState(order, 'picked_up');
  await page.getByText('You have no active orders').waitFor();
  expect(errors).toEqual([]);
});
