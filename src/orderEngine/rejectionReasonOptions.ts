import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { MessageId } from '@/foundation/keys/messageIds';

/** Why an order can be rejected, in the order in which staff choose. */
export const rejectionReasonOptions: readonly { intlId: MessageId; reason: ProviderRejectReason }[] = [
  { intlId: $tk.screens.CancelOrder.tooManyOrders, reason: 'too_many_orders' },
  { intlId: $tk.screens.CancelOrder.deviceIssue, reason: 'device_issue' },
  { intlId: $tk.screens.CancelOrder.closed, reason: 'closed' },
  { intlId: $tk.screens.CancelOrder.outOfStockLabel, reason: 'items_out_of_stock' },
];
