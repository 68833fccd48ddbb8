import { act, fireEvent, screen } from '@testing-library/react-native';
import { appLife } from '@/platform/appLife/index.fake';
import type { NotificationPermissionResult } from '@/platform/notifications/contract';
import { notifications } from '@/platform/notifications/index.fake';
import { renderInApp } from '@/screens/testing/renderInApp';
import { AppPermissionsModal } from './AppPermissionsModal';

const refused: NotificationPermissionResult = { status: 'denied', canAskAgain: false };
const granted: NotificationPermissionResult = { status: 'granted', canAskAgain: false };
const toggle = 'screens.PermissionsScreen.permission.permissions.notifications.toggle';

beforeEach(() => {
  jest.useFakeTimers();
  notifications.reset();
});
afterEach(() => jest.useRealTimers());

/** Time for the permission check, and then for the dialog to open or close. */
const settle = async () => {
  await act(() => jest.advanceTimersByTimeAsync(300));
  await act(() => jest.advanceTimersByTimeAsync(300));
};
const isShown = () => screen.queryByText('Enable all') !== null;

const start = async (permission: NotificationPermissionResult) => {
  notifications.permission = permission;
  renderInApp(<AppPermissionsModal />);
  await settle();
};

test('there is no reminder if all permissions are granted', async () => {
  await start(granted);
  expect(isShown()).toBe(false);
});

test('the reminder stays until the missing permission is granted', async () => {
  await start(refused);
  fireEvent.press(screen.getByText('Enable all'));
  await settle();
  expect(isShown()).toBe(true);
  notifications.permissionAfterRequest = granted;
  fireEvent.press(screen.getByTestId(toggle));
  await settle();
  expect(isShown()).toBe(false);
});

test('permissions are checked again when staff return from the system settings', async () => {
  await start(refused);
  expect(isShown()).toBe(true);
  notifications.permission = granted;
  act(() => appLife.moveTo('active'));
  await settle();
  expect(isShown()).toBe(false);
});

test('the close button hides the reminder', async () => {
  await start(refused);
  fireEvent.press(screen.getByTestId('components.Modal.closeBtn'));
  await settle();
  expect(isShown()).toBe(false);
});

test('the name of a permission is never cut off, because it may say "Turn off …" at its end', async () => {
  await start(refused);
  expect(screen.getByText('Notifications').props.numberOfLines).toBeUndefined();
});
