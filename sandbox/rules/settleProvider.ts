import { ExtendedProviderOrderState as State } from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';
import type { Provider } from '../state/Provider';
import { advanceOrder } from './advanceOrder';
import { availabilityAt, isTakingOrders } from './availability';
import { finishChange, withPart, withState } from './changes';
import { isFinal } from './orderProgress';
import { isListed } from './orderRecords';
import { toPastOrder } from './pastOrder';

/** Accounts can start with a longer history, which then keeps its length. */
const LONGEST_HISTORY = 2000;

const addToHistory = (provider: Provider, order: Order) => {
  const others = provider.history.filter((past) => past.order_id !== order.id);
  const olderFrom = others.findIndex((past) => past.order_id < order.id);
  others.splice(olderFrom < 0 ? others.length : olderFrom, 0, toPastOrder(order));
  provider.history = others.slice(0, Math.max(LONGEST_HISTORY, provider.history.length));
};

/** All new and changed orders must be stored here, because orders that ended also go to the history. */
export const storeOrder = (provider: Provider, order: Order) => {
  const hadEnded = (provider.orders.get(order.id)?.endedAt ?? null) !== null;
  provider.orders.set(order.id, order);
  if (order.endedAt !== null && !hadEnded) addToHistory(provider, order);
};

const UNCOOKED: readonly State[] = [
  State.DISPATCH_FIRST_INIT,
  State.WAITING_CONFIRMATION,
  State.ACCEPTED,
  State.WAITING_PREPARING_CONFIRMATION,
];

/** Cancels the orders that are not ready, or only those whose preparation hasn't started. */
export const cancelOrders = (provider: Provider, scope: 'uncooked' | 'unready', at: number) => {
  const isHit = (part: OrderPart) =>
    UNCOOKED.includes(part.state) || (scope === 'unready' && part.state === State.PREPARING);
  for (const order of provider.orders.values()) {
    const hit = order.parts.filter((part) => isHit(part) && !isFinal(order, part));
    if (hit.length === 0) continue;
    const cancelled = hit.reduce((rest, part) => withPart(rest, part, withState(part, State.FAILED, at)), order);
    storeOrder(provider, finishChange(cancelled, at));
  }
};

const advanceOrders = (provider: Provider, now: number) => {
  const flow = provider.info.provider_settings.order_flow_settings;
  for (const order of provider.orders.values()) {
    const advanced = advanceOrder(order, flow, now);
    if (advanced !== order) storeOrder(provider, advanced);
    if (!isListed(advanced, now)) provider.orders.delete(order.id);
  }
};

/** An air alert cancels orders that are not ready at its deadline, unless the provider takes orders again by then. */
const settleAirAlert = (provider: Provider, now: number) => {
  const alert = provider.airAlert;
  if (!alert || alert.hasCancelled || alert.cancelsOrdersAt > now) return;
  advanceOrders(provider, alert.cancelsOrdersAt);
  alert.hasCancelled = true;
  const { status } = availabilityAt(provider, alert.cancelsOrdersAt);
  if (!isTakingOrders(status)) cancelOrders(provider, 'unready', alert.cancelsOrdersAt);
};

/** Applies all timed changes that are due. It runs whenever a provider is read, so the sandbox needs no timers. */
export const settleProvider = (provider: Provider, now: number) => {
  settleAirAlert(provider, now);
  advanceOrders(provider, now);
};
