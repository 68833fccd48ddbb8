import {
  NotificationSettingPermissionLevel,
  NotificationType,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ApiPastOrder, OrderRefund } from '../../src/api/contract/records/history';
import type { ApiNotification } from '../../src/api/contract/records/notifications';
import type { Complete } from '../../src/api/contract/schema';
import type { Provider } from '../state/Provider';
import { euros } from './prices';

const MAX_NOTIFICATIONS = 500;

const refundFor = (order: ApiPastOrder, id: number, amount: number, now: number): Complete<OrderRefund> => {
  const item = order.baskets[0]?.items[0];
  return {
    user_refund_id: id,
    deducted_amount: euros(amount),
    created: now,
    reason_list: [{ value: 'Missing item' }],
    items: item ? [{ quantity: 1, name: item.name }] : [],
  };
};

const notificationFor = (order: ApiPastOrder, providerId: number, refund: Complete<OrderRefund>): ApiNotification => ({
  id: refund.user_refund_id,
  provider_id: providerId,
  type: NotificationType.ORDER_DEDUCTION,
  title: 'Deduction',
  description: `${refund.deducted_amount.price_str} was deducted for order #${order.order_reference_id}`,
  created: refund.created,
  is_read: false,
  details: { order_id: order.order_id, order_created_ts: order.order_created_timestamp },
});

/** Deducts money for a past order, and notifies the provider unless it has switched these notifications off. */
export const deduct = (provider: Provider, order: ApiPastOrder, id: number, amount: number, now: number) => {
  const refund = refundFor(order, id, amount, now);
  const refunded = { ...order, refunds_details: [...(order.refunds_details ?? []), refund] };
  provider.history = provider.history.map((past) => (past === order ? refunded : past));
  const permission = provider.notificationPermissions.get(NotificationType.ORDER_DEDUCTION);
  if (permission === NotificationSettingPermissionLevel.NOT_ALLOWED) return;
  provider.notifications = [notificationFor(order, provider.id, refund), ...provider.notifications].slice(
    0,
    MAX_NOTIFICATIONS,
  );
};
