import {
  CourierOrderState,
  DeliveryOrderType,
  DeliveryType,
  type ProviderOrderState,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, Basket } from '../../src/api/contract/records/order';
import type { SinglePollingOrder } from '../../src/api/contract/records/polling';
import type { Order, OrderPart } from '../state/Order';
import { courierExpectedAt } from './couriers';
import { CLIENT_STATES, isFailure, leadingPart } from './orderProgress';
import { SECONDS_TO_CONFIRM } from './platformSteps';
import { cookingSeconds, readyAt, remainingSeconds } from './preparation';
import { totalOf } from './prices';

/** `provider_state` ends with `picked_up`; only `provider_state_for_app` also knows `delivered`. */
const providerState = (state: State): ProviderOrderState => (state === State.DELIVERED ? State.PICKED_UP : state);

const SHOWS_PREPARATION: readonly State[] = [
  State.DISPATCH_FIRST_INIT,
  State.WAITING_CONFIRMATION,
  State.ACCEPTED,
  State.WAITING_PREPARING_CONFIRMATION,
  State.PREPARING,
];

const ON_THE_WAY: readonly CourierOrderState[] = [CourierOrderState.WAITING_CONFIRMATION, CourierOrderState.ACCEPTED];

const secondsToProvider = (order: Order, state: CourierOrderState, now: number) =>
  ON_THE_WAY.includes(state) ? courierExpectedAt(order) - now : 0;

const eta = (order: Order, part: OrderPart, now: number): SinglePollingOrder['order_preparation_eta'] => ({
  eta_computed_at_state: providerState(part.state),
  remaining_preparation_duration_seconds: remainingSeconds(order, part, now),
  total_preparation_duration_seconds: cookingSeconds(order, part),
});

export const toPollingOrder = (order: Order, now: number): SinglePollingOrder => {
  const part = leadingPart(order);
  return {
    order_id: order.id,
    provider_state: providerState(part.state),
    order_state: CLIENT_STATES[part.state],
    version: order.version,
    courier: order.courier && {
      state: order.courier.state,
      estimated_time_to_provider_in_seconds: secondsToProvider(order, order.courier.state, now),
    },
    ...(SHOWS_PREPARATION.includes(part.state) && { order_preparation_eta: eta(order, part, now) }),
    order_preparation_eta_behaviour: { do_hide_order: false },
  };
};

const courierRecord = (order: Order, now: number): ApiOrderDetails['courier'] =>
  order.courier && {
    courier_id: order.courier.id,
    partial_name: order.courier.name,
    phone_number: order.courier.phone,
    state: order.courier.state,
    estimated_time_to_provider_in_seconds: secondsToProvider(order, order.courier.state, now),
  };

export const basketOf = (order: Order, parts: OrderPart[]): Basket => ({
  user_basket_id: order.id,
  ...(order.note !== undefined && { user_note: order.note }),
  items: parts.flatMap(({ items }) => items),
});

const startsAtOnce = { instant: true, deferred: false, scheduled: undefined };

const details = (order: Order, part: OrderPart, parts: OrderPart[], now: number): ApiOrderDetails => {
  const startsNow = startsAtOnce[order.dispatchType];
  return {
    order_id: order.id,
    full_order_id: String(order.id),
    provider_id: order.providerId,
    provider_state: providerState(part.state),
    provider_state_for_app: part.state,
    order_type: DeliveryOrderType.PARALLEL,
    delivery_type: order.deliveryType,
    dispatch_type: order.dispatchType,
    ...(startsNow !== undefined && { should_start_preparation_immediately: startsNow }),
    payment_info_list: order.payments,
    eater: order.eater,
    courier: courierRecord(order, now),
    created_at: order.createdAt,
    timestamp_when_preparation_was_started: part.startedAt,
    timestamp_when_preparation_was_finished: part.finishedAt,
    expected_timestamp_when_preparation_is_ready: readyAt(order, part),
    expected_timestamp_when_waiting_confirmation_expires: order.createdAt + SECONDS_TO_CONFIRM,
    user_baskets: [basketOf(order, parts)],
    ...order.fixed,
  };
};

/** One record; for dine-in orders, the record of the full order followed by one for each item group. */
export const toOrderDetails = (order: Order, now: number): ApiOrderDetails[] => {
  const whole = details(order, leadingPart(order), order.parts, now);
  if (order.deliveryType !== DeliveryType.DINE_IN) return [whole];
  const groups = order.parts.map((part, index) => ({
    ...details(order, part, [part], now),
    total_item_price: totalOf(part.items),
    full_order_id: `${order.id}-${index + 1}`,
    item_group_id: part.itemGroupId,
  }));
  return [whole, ...groups];
};

const LISTED_AFTER_END = 60;
const LISTED_AFTER_FAILURE = 600;

/** Polls list ended orders for a while, so that clients see how they ended. */
export const isListed = (order: Order, now: number) => {
  if (order.endedAt === null) return true;
  const { state } = leadingPart(order);
  const seconds = isFailure(state) && state !== State.REJECTED ? LISTED_AFTER_FAILURE : LISTED_AFTER_END;
  return now < order.endedAt + seconds;
};
