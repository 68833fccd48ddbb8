import { createAction } from '@reduxjs/toolkit';
import type {
  NotificationSettingPermissionLevel,
  NotificationType,
} from '@/api/contract/enums/DeliveryProviderAppService';
import type { NotificationsSettings } from '@/api/contract/records/notifications';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';

export const fetchNotificationSettingsForProviderAsyncAction = createAsyncAction<
  { providerId: number; isInitializingFetch?: boolean },
  { providerId: number; settings: NotificationsSettings['provider_settings'] },
  { providerId: number; error: unknown }
>('@inAppNotificationsSettings/FETCH_NOTIFICATION_SETTINGS_FOR_PROVIDER');

export const setNotificationSettingAction = createAction<{
  providerId: number;
  notificationType: NotificationType;
  permissionLevel: NotificationSettingPermissionLevel;
}>('@inAppNotificationsSettings/SET_NOTIFICATION_SETTING');
