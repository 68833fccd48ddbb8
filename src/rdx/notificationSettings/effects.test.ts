import { AppApiClient } from '@/api/AppApiClient';
import type { NotificationSettingPermissionLevel } from '@/api/contract/enums/DeliveryProviderAppService';
import { pause } from '@/foundation/pause';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { inAppNotificationsSettingsEpics } from './effects';
import {
  fetchNotificationSettingsForProviderAsyncAction,
  selectIsNotificationSettingsRequestInitializing,
  selectIsOrderDeductionNotificationEnabled,
  setNotificationSettingAction,
} from './slice';

const open = (providerId: number) =>
  fetchNotificationSettingsForProviderAsyncAction.request({ providerId, isInitializingFetch: true });
const choose = (providerId: number, permissionLevel: NotificationSettingPermissionLevel) =>
  setNotificationSettingAction({ providerId, notificationType: 'ORDER_DEDUCTION', permissionLevel });

/** Starts a store and a platform that stores the settings of each provider. */
const start = () => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const platform = apiClient.deliveryProviderClient.deliveryProviderApp;
  const levels = new Map<number, NotificationSettingPermissionLevel>();
  const get = jest.spyOn(platform, 'getNotificationsSettings').mockImplementation(async ({ provider_ids }) => ({
    provider_settings: provider_ids.map((id) => ({
      notification_permission_settings: [
        { notification_type: 'ORDER_DEDUCTION', permission_level: levels.get(id) ?? 'ALLOWED' },
      ],
    })),
  }));
  const set = jest
    .spyOn(platform, 'setNotificationsSetting')
    .mockImplementation(async ({ provider_id, permission_level }) => {
      levels.set(provider_id, permission_level);
      return {};
    });
  const store = startStore(inAppNotificationsSettingsEpics, { apiClient });
  const isOn = () => selectIsOrderDeductionNotificationEnabled(store.getState());
  return { ...store, get, set, levels, isOn };
};

afterEach(() => jest.restoreAllMocks());

test('a change shows at once, and is reverted if the platform rejects it', async () => {
  const { dispatch, getState, set, isOn } = start();
  dispatch(open(42));
  expect(selectIsNotificationSettingsRequestInitializing(getState())).toBe(true);
  await pause();
  expect([selectIsNotificationSettingsRequestInitializing(getState()), isOn()]).toEqual([false, true]);

  dispatch(choose(42, 'NOT_ALLOWED'));
  expect(isOn()).toBe(false);
  await pause();
  expect(isOn()).toBe(false);

  set.mockRejectedValueOnce(new Error('refused'));
  dispatch(choose(42, 'ALLOWED'));
  expect(isOn()).toBe(true);
  await pause();
  expect(isOn()).toBe(false);
});

test('after two changes in a row, the settings are fetched once', async () => {
  const { dispatch, get, set } = start();
  dispatch(open(42));
  await pause();
  dispatch(choose(42, 'NOT_ALLOWED'));
  dispatch(choose(42, 'ALLOWED'));
  await pause();
  expect([set.mock.calls.length, get.mock.calls.length]).toEqual([2, 2]);
});

test('a response that was on its way when staff changed a setting does not revert the change', async () => {
  const { dispatch, set, isOn } = start();
  set.mockReturnValueOnce(new Promise(() => {}));
  dispatch(open(42));
  dispatch(choose(42, 'NOT_ALLOWED'));
  await pause();
  expect(isOn()).toBe(false);
});

test('a change is only sent once the platform has responded to the one before', async () => {
  const { dispatch, set } = start();
  let respond = () => {};
  set.mockImplementationOnce(() => new Promise((resolve) => (respond = () => resolve({}))));
  dispatch(choose(42, 'NOT_ALLOWED'));
  dispatch(choose(42, 'ALLOWED'));
  await pause();
  const sentAtOnce = set.mock.calls.length;
  respond();
  await pause();
  expect([sentAtOnce, set.mock.calls.length]).toEqual([1, 2]);
});

test('a change for one provider does not affect the page of the next one', async () => {
  const { dispatch, get, levels, isOn } = start();
  levels.set(43, 'NOT_ALLOWED');
  dispatch(open(42));
  await pause();
  dispatch(choose(42, 'ALLOWED'));
  dispatch(open(43));
  await pause();
  expect(isOn()).toBe(false);
  expect(get.mock.calls.flatMap(([{ provider_ids }]) => provider_ids)).toEqual([42, 43]);
});

test('the settings are not fetched when the response to a change comes after the logout', async () => {
  const { dispatch, get } = start();
  dispatch(open(42));
  await pause();
  dispatch(choose(42, 'NOT_ALLOWED'));
  dispatch(cleanupStoreAction());
  await pause();
  expect(get).toHaveBeenCalledTimes(1);
});

test('the switch can be used when the settings cannot be fetched', async () => {
  const { dispatch, getState, get, isOn } = start();
  get.mockRejectedValueOnce(new Error('offline'));
  dispatch(open(42));
  await pause();
  expect([selectIsNotificationSettingsRequestInitializing(getState()), isOn()]).toEqual([false, true]);
});
