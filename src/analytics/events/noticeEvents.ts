/*
 * Builds the analytics events about support, in-app notifications and air alerts. Some builders
 * return one event, the bell's goes through all providers, and those about a notification return
 * an empty list when the state lacks what they describe, so a consumer has to handle both single
 * events and lists. Support events also tell whether unread conversation counts are being polled
 * at that moment.
 */
import { DeliveryProviderRestaurantAppEventType as Type } from '@/api/contract/enums/EventService';
import { selectInAppNotificationById } from '@/rdx/inAppNotifications/slice';
import { selectOrdersWithMatchingStates } from '@/rdx/order/selectors';
import { selectProviderIds } from '@/rdx/provider/selectors';
import { selectIsPollingUnreadSupportConversationCounts } from '@/rdx/support/slice';
import { describeOrder, describeProvider, type EventBuilder, forEachProvider } from './describe';

/**
 * `type` decides which order id is present: a text to look up in the state, a number to send as it
 * is, or none.
 */
type SupportLaunch = { providerId: number } & (
  | { type: 'General' }
  /** `orderId` is the full order id. */
  | { type: 'ActiveOrder'; orderId: string }
  /** `orderIdApi` is the platform's number. Nothing else is known about a past order here. */
  | { type: 'PastOrder'; orderIdApi: number }
);

interface SupportPush {
  providerId: number;
  caseId?: string;
}

interface AirAlert {
  airAlertActionId: number;
  providerId: number;
}

const supportEntryPointLaunched: EventBuilder<[SupportLaunch]> = (state, launch) => {
  // Only an active order is looked up. For the other types this stays undefined, and the optional
  // chaining below then falls back.
  const order = launch.type === 'ActiveOrder' ? describeOrder(state, launch.orderId).order : undefined;
  // Null instead of undefined, so that a 'General' launch reports null for the order's id. A
  // 'PastOrder' with `orderIdApi` 42 gives `active_order_id` 42 and `active_order_state` null, as
  // no state is known for it.
  const pastOrderId = launch.type === 'PastOrder' ? launch.orderIdApi : null;
  return {
    type: Type.SUPPORT_ENTRY_POINT_LAUNCHED,
    ...describeProvider(state, launch.providerId),
    entry_point_type: launch.type,
    active_order_id: order?.order_id ?? pastOrderId,
    active_order_state: order?.state ?? null,
    is_case_count_polling_enabled: selectIsPollingUnreadSupportConversationCounts(state),
  };
};

/**
 * Received and tapped pushes share their fields. A push without a case leaves `support_case_id`
 * undefined.
 */
const supportPush =
  (type: typeof Type.SUPPORT_PUSH_RECEIVED | typeof Type.SUPPORT_PUSH_TAPPED): EventBuilder<[SupportPush]> =>
  (state, { providerId, caseId }) => ({
    type,
    ...describeProvider(state, providerId),
    support_case_id: caseId,
    is_case_count_polling_enabled: selectIsPollingUnreadSupportConversationCounts(state),
  });

/**
 * The bell belongs to no single provider, so the event is built per provider id, with the same
 * unread flag in all of them.
 */
const inAppNotificationBellTapped: EventBuilder<[{ hasUnreadNotifications: boolean }]> = (
  state,
  { hasUnreadNotifications },
) =>
  forEachProvider(state, (id) => ({
    type: Type.NOTIFICATION_BELL_TAPPED,
    ...describeProvider(state, id),
    has_unread_notifications: hasUnreadNotifications,
  }));

const inAppNotificationRowTapped: EventBuilder<[{ notificationId: number }]> = (state, { notificationId }) => {
  const notification = selectInAppNotificationById(state, notificationId);
  // The provider's id and the notification's type come from the stored notification, so without it
  // there is nothing to describe and no event is made.
  if (!notification) return [];
  // `is_unread` reflects the state at this moment. Build the event before the tap marks the
  // notification as read, or it would report false for one that was unread.
  return {
    type: Type.NOTIFICATION_ROW_TAPPED,
    ...describeProvider(state, notification.provider_id),
    notification_id: notificationId,
    notification_type: notification.type,
    is_unread: !notification.is_read,
  };
};

const inAppNotificationDialogCTATapped: EventBuilder<[{ notificationId: number; ctaType: 'viewOrderHistory' }]> = (
  state,
  { notificationId, ctaType },
) => {
  const notification = selectInAppNotificationById(state, notificationId);
  // As for a tapped row, a notification that is not in the state gives no event.
  if (!notification) return [];
  return {
    type: Type.NOTIFICATION_DIALOG_CTA_TAPPED,
    ...describeProvider(state, notification.provider_id),
    notification_id: notificationId,
    notification_type: notification.type,
    notification_cta_type: ctaType,
  };
};

interface NotificationPush {
  providerId: number;
  notificationId: number;
  /** May be a type that the app doesn't know. */
  notificationType: string;
}

/**
 * Unlike the tap events, this one takes the id and type from the push itself and does not need the
 * notification to be in the state.
 */
const inAppNotificationPushReceived: EventBuilder<[NotificationPush]> = (state, { providerId, ...push }) => {
  // Skips pushes for a provider that is not among the current ones. If the ids are not there yet,
  // `?.` gives undefined, which the negation also turns into a skip.
  if (!selectProviderIds(state)?.includes(providerId)) return [];
  return {
    type: Type.NOTIFICATION_PUSH_RECEIVED,
    ...describeProvider(state, providerId),
    notification_id: push.notificationId,
    notification_type: push.notificationType,
  };
};

/** An air alert cancels orders that don't leave these states in time. */
const AFFECTED_STATES = ['waiting_confirmation', 'accepted', 'waiting_preparing_confirmation', 'preparing'] as const;

/**
 * The count is a snapshot from when the event is built; orders that later change their state do
 * not alter it.
 */
const airAlertModalShown: EventBuilder<[AirAlert]> = (state, { airAlertActionId, providerId }) => ({
  type: Type.AIR_ALERT_MODAL_SHOWN,
  ...describeProvider(state, providerId),
  air_alert_action_id: airAlertActionId,
  affected_orders_count: selectOrdersWithMatchingStates(state, AFFECTED_STATES).length,
});

/**
 * Carries the same action id as the event for showing the modal, which lets the two be matched,
 * but does not repeat the count.
 */
const airAlertModalClicked: EventBuilder<[AirAlert]> = (state, { airAlertActionId, providerId }) => ({
  type: Type.AIR_ALERT_MODAL_CLICKED,
  ...describeProvider(state, providerId),
  air_alert_action_id: airAlertActionId,
});

export const noticeEvents = {
  supportEntryPointLaunched,
  supportPushReceived: supportPush(Type.SUPPORT_PUSH_RECEIVED),
  supportPushTapped: supportPush(Type.SUPPORT_PUSH_TAPPED),
  inAppNotificationBellTapped,
  inAppNotificationDialogCTATapped,
  inAppNotificationPushReceived,
  inAppNotificationRowTapped,
  airAlertModalShown,
  airAlertModalClicked,
};
