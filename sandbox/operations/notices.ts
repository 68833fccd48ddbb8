import {
  NotificationSettingPermissionLevel,
  NotificationType,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { NotificationPermissionSetting } from '../../src/api/contract/records/notifications';
import { Refusal, refuseField } from '../Refusal';
import { toTriggeredAction } from '../rules/triggeredActions';
import type { Provider } from '../state/Provider';
import type { Call } from './Call';
import type { AppHandlers } from './Handlers';

const TYPES = Object.values(NotificationType);

const isUnread = (providers: Provider[]) =>
  providers.some(({ notifications }) => notifications.some((notification) => !notification.is_read));

const permissionsOf = ({ notificationPermissions }: Provider): NotificationPermissionSetting[] =>
  TYPES.map((type) => ({
    notification_type: type,
    permission_level: notificationPermissions.get(type) ?? NotificationSettingPermissionLevel.ALLOWED,
  }));

const actionOf = (request: { provider_id: number; action_id: number }, call: Call) => {
  const action = call.provider(request.provider_id).triggeredActions.find(({ id }) => id === request.action_id);
  if (!action) throw new Refusal('NOT_EXISTS');
  return action;
};

const notifications = {
  getNotifications: ({ provider_ids, offset, limit }, call) => {
    const providers = call.providers(provider_ids);
    const all = providers
      .flatMap((provider) => provider.notifications)
      .sort((one, other) => other.created - one.created);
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
    const type = TYPES.find((known) => known === notification_type);
    if (!type) throw refuseField('notification_type', `There are no notifications of the type ${notification_type}`);
    provider.notificationPermissions.set(type, permission_level);
  },
} satisfies AppHandlers;

const messages = {
  getProviderMessages: (_request, { account }) => ({ provider_id: account.id, provider_messages: account.messages }),
  setProviderMessageAsDelivered: ({ message_id }, { account }) => {
    account.messages = account.messages.filter(({ id }) => id !== message_id);
  },
} satisfies AppHandlers;

const triggeredActions = {
  getTriggeredActionDetails: (request, call) => {
    const action = actionOf(request, call);
    action.wasFetched = true;
    return toTriggeredAction(action, call.now);
  },
  notifyTriggeredActionResponse: (request, call) => {
    actionOf(request, call).answer = request.action_taken;
  },
} satisfies AppHandlers;

const supportCases = {
  getUnreadSupportCaseCounts: ({ provider_ids }, call) => {
    const counts = call.providers(provider_ids).map((provider) => [provider.id, provider.unreadSupportCases] as const);
    return {
      total_count: counts.reduce((sum, [, count]) => sum + count, 0),
      count_per_provider: Object.fromEntries(counts),
    };
  },
} satisfies AppHandlers;

export const notices = { ...notifications, ...messages, ...triggeredActions, ...supportCases };
