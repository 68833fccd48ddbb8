/*
 * Collects the notes on an order: first the warnings that came with it, then one about waiting or
 * one about cash received. Those two need different states, 'accepted' and 'waiting_pickup', so an
 * order never gets both. The notes carry message ids, and the cash note also carries the price to
 * fill in.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { OrderDisplayText } from '@/rdx/order/types';
import { getCashOnPickupPaymentInfo } from '../cashPayments';
import type { OrderFlags } from '../OrderInfoMapping';

const { warnings } = $tk.components.OrderCard;

const warningIntlIds: Record<string, MessageId> = {
  alco_items: warnings.alcoOrder,
  takeaway_order: warnings.pickupOrder,
  tarv_payment: warnings.tarvPayment,
  cash_payment: warnings.cashPayment,
};

/** A warning that this version does not know has no text, and so no note. */
const writeWarnings = (order: ApiOrderDetails): OrderDisplayText[] =>
  Object.entries(order.warnings).flatMap(([name, isGiven]) => {
    // Only a literal true counts. A warning set to false, or one with an unlisted name, yields no
    // id and is dropped by the empty array.
    const intl_id = isGiven === true && warningIntlIds[name];
    return intl_id ? { intl_props: { intl_id }, highlight: { highlight_background: true, color: 'neutral' } } : [];
  });

const isWaitingForPlatform = (order: ApiOrderDetails, flags: OrderFlags) =>
  flags.is_non_instant_parallel_enabled_for_order &&
  !flags.is_own_delivery_enabled_for_order &&
  !flags.is_delivery_type_takeaway &&
  order.provider_state_for_app === 'accepted';

/**
 * Needs both: the cash step must be finished and the order still waiting to be picked up.
 */
const isCashReceived = (order: ApiOrderDetails) =>
  order.provider_state_for_app === 'waiting_pickup' && getCashOnPickupPaymentInfo(order)?.state === 'finished';

/** What staff should know before they hand the order over. */
export const generateAdditionalNotes = (order: ApiOrderDetails, flags: OrderFlags): OrderDisplayText[] => {
  const notes = writeWarnings(order);
  if (isWaitingForPlatform(order, flags)) {
    const intl_props = { intl_id: $tk.screens.ParallelFlow.AcceptedOrders.actionTaken };
    notes.push({ intl_props, highlight: { color: 'neutral' } });
  }
  if (isCashReceived(order)) {
    const intl_values = { value: order.total_item_price.price_str };
    const intl_props = { intl_id: $tk.screens.ReadyOrders.receivedLabel, intl_values };
    notes.push({ intl_props, highlight: { color: 'neutral' } });
  }
  return notes;
};
