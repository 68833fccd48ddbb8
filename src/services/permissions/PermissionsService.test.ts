import { batteryOptimization } from '@/platform/batteryOptimization';
import { orderAlert } from '@/platform/orderAlert/index.fake';
import { COARSE_LOCATION } from '@/platform/permissions/contract';
import { runtimePermissions } from '@/platform/permissions/index.fake';
import { PermissionsService } from './PermissionsService';
import {
  DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION,
  FULL_SCREEN_INTENT_PERMISSION,
  NOTIFICATIONS_PERMISSION,
} from './types';

const labels = $tk.screens.AppPermissions;

const makeService = (notifications = 'granted') =>
  new PermissionsService(
    {
      requiredPermissions: [{ id: COARSE_LOCATION, intlId: labels.location }],
      notificationPermission: { id: NOTIFICATIONS_PERMISSION, intlId: labels.notifications },
      disableBatteryOptimizationPermission: {
        id: DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION,
        intlId: labels.disableBatteryOptimization,
      },
      fullScreenIntentPermission: { id: FULL_SCREEN_INTENT_PERMISSION, intlId: labels.fullScreenIntent },
    },
    { checkPermission: async () => notifications, requestPermission: async () => notifications },
  );

const statuses = (service: PermissionsService) => service.getPermissions().map(({ status }) => status);

beforeEach(() => {
  Object.assign(runtimePermissions, { answers: {}, statuses: {}, settingsOpened: 0 });
  orderAlert.settingsOpened = [];
});

afterEach(() => jest.restoreAllMocks());

test('a check updates every status, and hides permissions that the device does not have', async () => {
  runtimePermissions.statuses = { [COARSE_LOCATION]: 'granted' };
  const service = makeService('undetermined');
  expect(service.isSomePermissionRequired()).toBe(true);
  await service.init();
  expect(statuses(service)).toEqual(['undetermined', 'granted', 'granted', 'denied']);

  jest.spyOn(orderAlert, 'canOpenFullScreenIntentSettings').mockReturnValue(false);
  const other = makeService();
  await other.init();
  expect(statuses(other)).toEqual(['granted', 'granted', 'granted']);
  expect(other.isSomePermissionRequired()).toBe(false);
});

test('a failing check keeps the last known statuses, and does not reject', async () => {
  jest.spyOn(batteryOptimization, 'isBatteryOptimizationDisabled').mockRejectedValue(new Error('gone'));
  const service = makeService();
  expect((await service.checkAll()).size).toBe(4);
  expect(statuses(service)).toEqual(['granted', undefined, undefined, undefined]);
});

test('requesting a permission that was refused for good opens the system settings', async () => {
  runtimePermissions.answers = { [COARSE_LOCATION]: 'never_ask_again' };
  const service = makeService();
  expect(await service.request(COARSE_LOCATION)).toBe('never_ask_again');
  expect(runtimePermissions.settingsOpened).toBe(1);
});

test('a permission granted in the settings counts as denied until the next check', async () => {
  const canUse = jest.spyOn(orderAlert, 'canUseFullScreenIntent').mockReturnValue(false);
  const service = makeService();
  expect(await service.request(FULL_SCREEN_INTENT_PERMISSION)).toBe('denied');
  expect(orderAlert.settingsOpened).toEqual(['fullScreenIntent']);
  canUse.mockReturnValue(true);
  await service.checkAll();
  expect(await service.request(FULL_SCREEN_INTENT_PERMISSION)).toBe('granted');
  expect(orderAlert.settingsOpened).toHaveLength(1);
});
