import type { MessageId } from '@/foundation/keys/messageIds';

export const NOTIFICATIONS_PERMISSION = 'permissions.notifications';
export const DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION = 'permissions.disableBatteryOptimization';
export const FULL_SCREEN_INTENT_PERMISSION = 'permissions.fullScreenIntent';
export const OVERLAY_PERMISSION = 'permissions.overlay';

export interface PermissionData {
  id: string;
  /** The message id of the permission's label. */
  intlId: MessageId;
  /** Only "granted" counts as granted; absent until the first check. */
  status?: string;
}

export interface PermissionsServiceOptions {
  requiredPermissions: PermissionData[];
  notificationPermission: PermissionData;
  disableBatteryOptimizationPermission?: PermissionData;
  fullScreenIntentPermission?: PermissionData;
  overlayPermission?: PermissionData;
}

/** Checks and requests the permission for notifications. Implemented by `PushNotifications`. */
export interface NotificationPermission {
  checkPermission(): Promise<string>;
  requestPermission(): Promise<string>;
}
