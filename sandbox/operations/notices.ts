/*
 * Handles what reaches staff besides orders: notifications and their settings, messages, triggered
 * actions and counts of support cases. Notifications, settings, actions and case counts belong to
 * providers, which the call looks up and checks; messages belong to the account itself. The four
 * groups are merged at the end into one set of handlers.
 */
import {
  NotificationSettingPermissionLevel,
  NotificationType,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { NotificationPermissionSetting } from '../../src/api/contract/records/notifications';
import { Refusal, refuseField } from '../Refusal';
import { findAction, toTriggeredAction } from '../rules/triggeredActions';
import type { Provider } from '../state/Provider';
import type { AppHandlers } from './Handlers';

const TYPES = Object.values(NotificationType);

const isUnread = (providers: Provider[]) =>
  providers.some(({ notifications }) => notifications.some((notification) => !notification.is_read));

/**
 * The map needs to hold only settings that were made: a type without an entry counts as allowed,
 * and the reply still lists every type.
 */
const permissionsOf = ({ notificationPermissions }: Provider): NotificationPermissionSetting[] =>
  TYPES.map((type) => ({
    notification_type: type,
    permission_level: notificationPermissions.get(type) ?? NotificationSettingPermissionLevel.ALLOWED,
  }));

const notifications = {
  getNotifications: ({ provider_ids, offset, limit }, call) => {
    const providers = call.providers(provider_ids);
    // flatMap creates a new array, so sorting it, newest first, doesn't reorder the providers' own
    // lists.
    const all = providers
      .flatMap((provider) => provider.notifications)
      .sort((one, other) => other.created - one.created);
    // Only the list is cut to the page. With 60 notifications, offset 50 and limit 25 return the
    // last 10, while the total stays 60 and the unread mark covers all of them.
    return {
      notifications: all.slice(offset, offset + limit),
      total_count: all.length,
      has_unread_notifications: isUnread(providers),
    };
  },
  getNotificationsSummary: ({ provider_ids }, call) => ({
    has_unread_notifications: isUnread(call.providers(provider_ids)),
  }),
  markNotificationRead: ({ provider_id, notification_id }, call) => {
    const provider = call.provider(provider_id);
    if (!provider.notifications.some(({ id }) => id === notification_id)) throw new Refusal('NOT_EXISTS');
    // Marking a notification that is already read succeeds and changes nothing visible.
    provider.notifications = provider.notifications.map((notification) =>
      notification.id === notification_id ? { ...notification, is_read: true } : notification,
    );
  },
  getNotificationsSettings: ({ provider_ids }, call) => ({
    provider_settings: call
      .providers(provider_ids)
      .map((provider) => ({ notification_permission_settings: permissionsOf(provider) })),
  }),
  setNotificationsSetting: ({ provider_id, notification_type, permission_level }, call) => {
    const provider = call.provider(provider_id);
    // Looking the type up among the known ones also narrows it to the type that the map takes as
    // its key.
    const type = TYPES.find((known) => known === notification_type);
    if (!type) throw refuseField('notification_type', `There are no notifications of the type ${notification_type}`);
    provider.notificationPermissions.set(type, permission_level);
  },
} satisfies AppHandlers;

const messages = {
  // Delivered messages are hidden but stay stored, so reporting a delivery twice is no error.
  getProviderMessages: (_request, { account }) => ({
    provider_id: account.id,
    provider_messages: account.messages.filter((one) => !one.isDelivered).map(({ id, message }) => ({ id, message })),
  }),
  setProviderMessageAsDelivered: ({ message_id }, { account }) => {
    const delivered = account.messages.find(({ id }) => id === message_id);
    if (!delivered) throw new Refusal('NOT_EXISTS');
    delivered.isDelivered = true;
  },
} satisfies AppHandlers;

const triggeredActions = {
  getTriggeredActionDetails: ({ provider_id, action_id }, call) => {
    const action = findAction(call.provider(provider_id), action_id);
    // Here and in the next handler the mark is set on the object that findAction returns, so this
    // must be the stored action and not a copy.
    action.wasFetched = true;
    return toTriggeredAction(action, call.now);
  },
  notifyTriggeredActionResponse: ({ provider_id, action_id, action_taken }, call) => {
    findAction(call.provider(provider_id), action_id).answer = action_taken;
  },
} satisfies AppHandlers;

const supportCases = {
  getUnreadSupportCaseCounts: ({ provider_ids }, call) => {
    // call.providers drops repeated ids, so no provider counts twice. Providers 7 and 8 with 2 and
    // 3 unread cases give a total of 5.
    const counts = call.providers(provider_ids).map((provider) => [provider.id, provider.unreadSupportCases] as const);
    return {
      total_count: counts.reduce((sum, [, count]) => sum + count, 0),
      count_per_provider: Object.fromEntries(counts),
    };
  },
} satisfies AppHandlers;

export const notices = { ...notifications, ...messages, ...triggeredActions, ...supportCases };
