import {
  NotificationSettingPermissionLevel,
  NotificationType,
  TriggeredActionAssociatedProviderStatus,
  TriggeredActionTypeForApp,
} from '../enums/DeliveryProviderAppService';
import {
  bool,
  enumOf,
  type Infer,
  int,
  list,
  map,
  optional,
  record,
  required,
  seconds,
  text,
  withFallback,
} from '../schema';

const notification = record({
  id: int,
  provider_id: int,
  /** A `NotificationType`, or a type that the app doesn't know. The texts can be shown all the same. */
  type: text,
  title: text,
  description: text,
  created: seconds,
  is_read: bool,
  /** Only set for deductions. */
  details: optional(record({ order_id: int, order_created_ts: seconds })),
});
export type ApiNotification = Infer<typeof notification>;

export const notificationsPage = record({
  notifications: required(list(notification)),
  /** Length of the whole list, not of this page. */
  total_count: withFallback(int, 0),
  has_unread_notifications: bool,
});

const permissionSetting = record({
  notification_type: enumOf(NotificationType),
  permission_level: enumOf(NotificationSettingPermissionLevel),
});
export type NotificationPermissionSetting = Infer<typeof permissionSetting>;

/** One entry for each requested provider, in the order of the request. */
export const notificationsSettings = record({
  provider_settings: required(list(record({ notification_permission_settings: list(permissionSetting) }))),
});
export type NotificationsSettings = Infer<typeof notificationsSettings>;

export const providerMessages = record({
  provider_id: withFallback(int, 0),
  provider_messages: required(list(record({ id: int, message: required(text) }))),
});
export type ProviderMessages = Infer<typeof providerMessages>;

export const triggeredAction = record({
  action_id: int,
  is_expired: bool,
  action_details: record({
    type: enumOf(TriggeredActionTypeForApp),
    /** Only set for status suggestions. */
    suggested_status: optional(enumOf(TriggeredActionAssociatedProviderStatus)),
    translated_title: text,
    translated_description: text,
  }),
});
export type TriggeredAction = Infer<typeof triggeredAction>;

export const unreadSupportCases = record({ total_count: int, count_per_provider: map(int) });
