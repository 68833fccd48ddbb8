import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { RejectReasonData } from '@/rdx/order/types';

/** What the platform wants to know besides the reason: the dishes that it takes off the menu. */
export const generateRejectReasonData = (
  reason: ProviderRejectReason,
  menuItemIds: Iterable<number> = [],
): RejectReasonData => {
  if (reason !== 'items_out_of_stock') return {};
  const out_of_stock_requests = Array.from(menuItemIds, (menu_item_id) => ({
    menu_item_id,
    to_status: 'out_of_stock' as const,
    should_schedule_in_stock_transition: true as const,
  }));
  return { out_of_stock_requests };
};
