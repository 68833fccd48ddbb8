import { deviceInfo } from '@/foundation/device/deviceInfo';
import { getDeviceOSVersion } from '@/foundation/device/deviceQueries';
import { logger } from '@/foundation/logger';
import { batteryOptimization } from '@/platform/batteryOptimization';
import { orderAlert } from '@/platform/orderAlert';
import {
  DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION,
  FULL_SCREEN_INTENT_PERMISSION,
  NOTIFICATIONS_PERMISSION,
  type NotificationPermission,
  OVERLAY_PERMISSION,
} from './types';

/** A permission that isn't one of Android's runtime permissions, and is checked and requested in its own way. */
export interface PseudoPermission {
  check(): Promise<string>;
  /** Resolves to the new status. `status` is the last known one. */
  request(status?: string): Promise<string>;
}

const toStatus = (isGranted: boolean) => (isGranted ? 'granted' : 'denied');

/** A permission that is granted on a page of the system settings. Only the next check finds out whether it was. */
const settingsPage = (
  name: string,
  canOpen: () => boolean,
  isGranted: () => boolean,
  open: () => void,
): PseudoPermission => ({
  async check() {
    if (canOpen()) return toStatus(isGranted());
    const facts = { ...deviceInfo, deviceOSVersion: getDeviceOSVersion() };
    logger.info(`${name} settings page unavailable`, facts, 'appLog');
    return 'unavailable';
  },
  async request(status) {
    if (status === 'granted' || status === 'unavailable') return status;
    if (!canOpen()) return 'unavailable';
    open();
    return 'denied';
  },
});

const batteryExemption: PseudoPermission = {
  async check() {
    if (!batteryOptimization.isAvailable) return 'unavailable';
    return toStatus(await batteryOptimization.isBatteryOptimizationDisabled());
  },
  request: async () => toStatus((await batteryOptimization.suggestDisablingBatteryOptimization()) === 'ok'),
};

export const makePseudoPermissions = (notifications: NotificationPermission): Record<string, PseudoPermission> => ({
  [NOTIFICATIONS_PERMISSION]: {
    check: () => notifications.checkPermission(),
    request: () => notifications.requestPermission(),
  },
  [DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION]: batteryExemption,
  [FULL_SCREEN_INTENT_PERMISSION]: settingsPage(
    'FULL_SCREEN_INTENT_PERMISSION',
    orderAlert.canOpenFullScreenIntentSettings,
    orderAlert.canUseFullScreenIntent,
    orderAlert.openFullScreenIntentSettings,
  ),
  [OVERLAY_PERMISSION]: settingsPage(
    'OVERLAY_PERMISSION',
    orderAlert.canOpenOverlaySettings,
    orderAlert.canDrawOverlays,
    orderAlert.openOverlaySettings,
  ),
});
