import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderCommand } from '@/rdx/order/types';
import { generateRejectReasonData } from './generateRejectReasonData';

/** A rejected order leaves the list. In portrait, staff are led back there first. */
export const makeRejection = (
  order_id: string,
  reason: ProviderRejectReason,
  soldOut: Iterable<number>,
): OrderCommand => {
  const dismissal: OrderCommand = { type: 'DO_DISMISS', payload: { order_id } };
  return {
    type: 'DO_REJECT',
    payload: { order_id, reason, reason_data: generateRejectReasonData(reason, soldOut) },
    on_success_command: dismissal,
    on_success_command_portrait_mode: {
      type: 'NAVIGATE_TO_LIST',
      payload: {},
      on_success_command_portrait_mode: dismissal,
    },
  };
};
