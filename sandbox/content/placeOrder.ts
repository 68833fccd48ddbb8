import { availabilityAt } from '../rules/availability';
import { storeOrder } from '../rules/settleProvider';
import type { Order } from '../state/Order';
import type { Platform } from '../state/Platform';
import type { Provider } from '../state/Provider';
import { makeOrder } from './makeOrder';
import { checkWish, type OrderWish } from './orderWish';

/** An eater orders something. */
export const placeOrder = (platform: Platform, provider: Provider, wish: OrderWish): Order => {
  checkWish(provider, wish);
  const { now } = platform;
  const isBusy = availabilityAt(provider, now).status === 'busy';
  const order = makeOrder(provider, wish, platform.nextOrderId(), isBusy, now);
  storeOrder(provider, order);
  return order;
};
