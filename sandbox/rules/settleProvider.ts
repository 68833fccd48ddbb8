import { ExtendedProviderOrderState as State } from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';
import type { Provider } from '../state/Provider';
import { advanceOrder } from './advanceOrder';
import { availabilityAt, isTakingOrders } from './availability';
import { entered, finishChange, withPart } from './changes';
import { isListed } from './orderRecords';
import { isFinal } from './orderWay';
import { toPastOrder } from './pastOrder';

/** Longer ones, as some accounts open with, grow no further. */
const LONGEST_HISTORY = 2000;

const noteEnd = (provider: Provider, order: Order) => {
  const others = provider.history.filter((past) => past.order_id !== order.id);
  const olderFrom = others.findIndex((past) => past.order_id < order.id);
  others.splice(olderFrom < 0 ? others.length : olderFrom, 0, toPastOrder(order));
  provider.history = others.slice(0, Math.max(LONGEST_HISTORY, provider.history.length));
};

/** The one way to put an order, new or changed, into its provider's books. */
export const storeOrder = (provider: Provider, order: Order) => {
  const hadEnded = (provider.orders.get(order.id)?.endedAt ?? null) !== null;
  provider.orders.set(order.id, order);
  if (order.endedAt !== null && !hadEnded) noteEnd(provider, order);
};

const UNCOOKED: readonly State[] = [
  State.DISPATCH_FIRST_INIT,
  State.WAITING_CONFIRMATION,
  State.ACCEPTED,
  State.WAITING_PREPARING_CONFIRMATION,
];

/** The platform cancels the orders that are not ready, or only those that nobody cooks yet. */
export const cancelOrders = (provider: Provider, scope: 'uncooked' | 'unready', at: number) => {
  const isHit = (part: OrderPart) =>
    UNCOOKED.includes(part.state) || (scope === 'unready' && part.state === State.PREPARING);
  for (const order of provider.orders.values()) {
    const hit = order.parts.filter((part) => isHit(part) && !isFinal(order, part));
    if (hit.length === 0) continue;
    const cancelled = hit.reduce((rest, part) => withPart(rest, part, entered(part, State.FAILED, at)), order);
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

/** An air alert cancels what is not ready by its deadline, unless the provider is back at work by then. */
const settleAirAlert = (provider: Provider, now: number) => {
  const alert = provider.airAlert;
  if (!alert || alert.hasCancelled || alert.cancelsOrdersAt > now) return;
  advanceOrders(provider, alert.cancelsOrdersAt);
  alert.hasCancelled = true;
  const { status } = availabilityAt(provider, alert.cancelsOrdersAt);
  if (!isTakingOrders(status)) cancelOrders(provider, 'unready', alert.cancelsOrdersAt);
};

/** Brings a provider up to date. All timed changes are made here, late or not, so that no timer is needed. */
export const settleProvider = (provider: Provider, now: number) => {
  settleAirAlert(provider, now);
  advanceOrders(provider, now);
};
