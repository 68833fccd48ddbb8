/*
 * Makes up the past orders of a provider. Each id gets a moment in the past, at which an order is
 * made, brought to a final state and converted to the API's record; some of the picked-up ones
 * also get a rating.
 */
import {
  DeliveryOrderType,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ApiPastOrder } from '../../src/api/contract/records/history';
import { finishChange, withState } from '../rules/changes';
import { needsCourier, withCourier } from '../rules/couriers';
import { toPastOrder } from '../rules/pastOrder';
import type { Order } from '../state/Order';
import type { Provider } from '../state/Provider';
import { type Dice, diceOf } from './dice';
import { makeOrder } from './makeOrder';

const DAY = 86_400;
const WEEK = 7 * DAY;

const TYPES = Object.values(DeliveryType);
/**
 * Three of the five entries are PICKED_UP, so an even pick makes that the usual ending.
 */
const ENDINGS = [State.PICKED_UP, State.PICKED_UP, State.PICKED_UP, State.FAILED, State.REJECTED] as const;

const COMMENTS = ['Tasty', 'Still warm, thank you!', 'Väga maitsev 🍕', 'The sauce was missing'] as const;

const ended = (order: Order, state: State): Order => {
  const brought = needsCourier(order) ? withCourier(order, 'delivered', order.createdAt) : order;
  // Written as `[first, ...others]`, the list has a type with at least one element, which the
  // result of `map` alone lacks.
  const [first, ...others] = brought.parts.map((part) => withState(part, state, order.createdAt));
  return finishChange({ ...brought, parts: first ? [first, ...others] : brought.parts }, order.createdAt);
};

const eaterRating = (dice: Dice): ApiPastOrder['rating'] => ({
  rating_value: dice.between(2, 5),
  ...(dice.isOneIn(2) && { comment: dice.pick(COMMENTS) }),
  ...(dice.isOneIn(2) && { highlights: [{ key: 'taste', localisedText: 'Great taste' }] }),
});

const pastOrder = (provider: Provider, id: number, index: number, at: number): ApiPastOrder => {
  const dice = diceOf(id);
  const type = TYPES[index % TYPES.length] ?? DeliveryType.PLATFORM;
  // Past orders have all delivery types, even if the provider has no drivers of its own now.
  const order = makeOrder(provider, { delivery_type: type }, id, false, at);
  const past = toPastOrder(ended(order, dice.pick(ENDINGS)));
  const isDone = past.order_state === State.PICKED_UP;
  return { ...past, ...(isDone && dice.isOneIn(3) && { rating: eaterRating(dice) }) };
};

/** Past orders spread over the given days, newest first. Those older than a week have the old order type `regular`. */
export const writeHistory = (provider: Provider, ids: number[], days: number, now: number): ApiPastOrder[] => {
  const distance = (days * DAY) / ids.length;
  return ids
    .map((id, index) => {
      // With 10 ids over 10 days, the distance is 86400 seconds. The first order is 10 days old,
      // less up to 69120 seconds; the last is one day old, less the same at most. As the shift
      // stays below one distance, orders keep the sequence of their ids and none lies in the
      // future.
      const age = Math.round((ids.length - index) * distance) - diceOf(id).between(0, Math.floor(distance * 0.8));
      const order = pastOrder(provider, id, index, now - age);
      return age < WEEK ? order : { ...order, order_type: DeliveryOrderType.REGULAR };
    })
    .reverse();
};
