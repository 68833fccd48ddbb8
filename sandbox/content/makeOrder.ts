/*
 * Builds a new order from a few optional wishes and draws what they leave open from dice seeded
 * with the order's id. The items are made first, because the parts, warnings and prices are
 * derived from them. The order is only returned; adding it to the provider is up to the caller.
 */
import {
  DeliveryDispatchType,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { OrderItem } from '../../src/api/contract/records/order';
import type { Order, OrderPart } from '../state/Order';
import type { Provider } from '../state/Provider';
import { diceOf } from './dice';
import { orderNote } from './eaters';
import { makeItems } from './makeItems';
import { fixedDetails, makeEater, makePayments } from './orderDetails';
import type { OrderOptions } from './orderOptions';

const HOUR = 3600;
const MAX_ITEMS = 60;
const BUSY_EXTRA_SECONDS = 600;

const makeParts = (id: number, type: DeliveryType, items: OrderItem[], state: State, at: number): Order['parts'] => {
  const part: OrderPart = {
    items,
    state,
    since: at,
    acceptedAt: null,
    cookingSeconds: null,
    startedAt: null,
    finishedAt: null,
  };
  if (type !== DeliveryType.DINE_IN) return [part];
  // The first part gets the larger half: for order 7, five items split into 3 with group id 71 and
  // 2 with 72. A single item makes one part, so no part is empty because of the split.
  const half = Math.ceil(items.length / 2);
  const first = { ...part, itemGroupId: id * 10 + 1, items: items.slice(0, half) };
  const rest = items.slice(half);
  return rest.length > 0 ? [first, { ...part, itemGroupId: id * 10 + 2, items: rest }] : [first];
};

export const makeOrder = (
  provider: Provider,
  options: OrderOptions,
  id: number,
  isBusy: boolean,
  now: number,
): Order => {
  const { delivery_type: type = 'platform', dispatch_type: dispatchType = 'instant', payment = 'cashless' } = options;
  const dice = diceOf(id);
  const isMasked = options.is_phone_masked ?? false;
  // A given count skips its draw, which changes the random values that follow.
  const count = Math.min(options.item_count ?? dice.between(1, 4), MAX_ITEMS);
  // Each order has a thousand item ids of its own: order 7 starts at 7000, and even 61 items in
  // steps of ten stay below 8000.
  const items = makeItems(provider.menu, count, options.has_alcohol ?? dice.isOneIn(8), id * 1000, dice);
  const note = options.note ?? orderNote(dice);
  // The order of these properties matters, as `eater` and `fixed` draw from the same dice.
  // `ready_in_seconds` counts only for scheduled orders; others start without an agreed time.
  return {
    id,
    providerId: provider.id,
    version: 1,
    deliveryType: type,
    dispatchType,
    createdAt: now,
    suggestedSeconds: provider.info.average_cooking_time + (isBusy ? BUSY_EXTRA_SECONDS : 0),
    agreedAt: dispatchType === DeliveryDispatchType.SCHEDULED ? now + (options.ready_in_seconds ?? HOUR) : null,
    parts: makeParts(id, type, items, options.state ?? State.WAITING_CONFIRMATION, now),
    courier: null,
    courierLostAt: 0,
    payments: makePayments(type, payment),
    paidAt: now,
    endedAt: null,
    eater: makeEater(id, type, isMasked, dice),
    fixed: fixedDetails(type, payment, isMasked, items, provider.menu, dice),
    ...(note !== undefined && { note }),
  };
};
