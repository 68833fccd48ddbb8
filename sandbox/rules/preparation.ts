import { DeliveryDispatchType, DeliveryType } from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { CookingTimeFeedback } from '../../src/api/contract/records/order';
import type { Order, OrderPart } from '../state/Order';

/** How long the platform delays the preparation of deferred orders. */
export const DEFERRED_SECONDS = 120;
const NOTABLE_SECONDS = 120;
const SHORTEST_COOKING = 60;

const holdBack = (order: Order) => (order.dispatchType === DeliveryDispatchType.DEFERRED ? DEFERRED_SECONDS : 0);

export const cookingSeconds = (order: Order, part: OrderPart) => part.cookingSeconds ?? order.suggestedSeconds;

/** When the part is expected to be ready. */
export const readyAt = (order: Order, part: OrderPart) =>
  order.agreedAt ?? (part.acceptedAt ?? order.createdAt) + holdBack(order) + cookingSeconds(order, part);

export const remainingSeconds = (order: Order, part: OrderPart, now: number) =>
  part.acceptedAt === null && order.agreedAt === null ? order.suggestedSeconds : readyAt(order, part) - now;

/** The data of the message for staff when the food is ready much earlier or later than expected. */
export const cookingTimeFeedback = (order: Order, part: OrderPart, now: number): CookingTimeFeedback | undefined => {
  if (order.dispatchType === DeliveryDispatchType.SCHEDULED || order.deliveryType === DeliveryType.DINE_IN) return;
  const discrepancy = now - readyAt(order, part);
  const hasCooked = now - (part.startedAt ?? now) >= SHORTEST_COOKING;
  return {
    order_preparation_discrepancy_seconds: discrepancy,
    do_show_late_cooking_time_feedback_overlay: discrepancy >= NOTABLE_SECONDS,
    do_show_early_cooking_time_feedback_overlay: discrepancy <= -NOTABLE_SECONDS && hasCooked,
  };
};
