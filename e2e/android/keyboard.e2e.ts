import { LANDSCAPE, PORTRAIT } from '../support/openApp';
import { openKitchen } from './support/openKitchen';

const KEYBOARD_HEIGHT = 320;
const ids = 'components.AvailabilityStatus';

test.each([
  ['a dialog', LANDSCAPE, `${ids}.offlineReasonsModal.goOfflineBtn`],
  ['a sheet', PORTRAIT, `${ids}.offlineReasonsModal.modal`],
])('the on-screen keyboard covers neither the sign-in nor %s with a text field', async (_, size, lowest) => {
  const kitchen = await openKitchen(size);
  const { tablet, finger } = await kitchen.start();
  const screenY = size.height - KEYBOARD_HEIGHT;
  const waitUntilAbove = async (id: string) => {
    const view = await finger.waitForId(id);
    const readBottom = () => tablet.rectOf(view).y + tablet.rectOf(view).height;
    await finger.waitFor('the layout above the keyboard', () => readBottom() > 0 && readBottom() <= screenY);
  };
  // Android doesn't make the window smaller.
  const openKeyboard = () => tablet.emit('keyboardDidShow', { endCoordinates: { screenY } });

  await finger.waitForId('screens.Login.username');
  openKeyboard();
  await waitUntilAbove('screens.Login.view');
  tablet.emit('keyboardDidHide');
  await finger.signIn(kitchen.username);

  for (const id of ['view', 'dialog.inactive', 'scheduleTimeValues.button.indefinitely']) {
    await finger.pressId(`${ids}.${id}`);
    await finger.look();
  }
  for (const reason of ['Long term closure', 'I want to leave Tarv']) {
    await finger.press(reason);
    await finger.look();
  }
  openKeyboard();
  await waitUntilAbove(lowest);
  expect(tablet.faults).toEqual([]);
});
