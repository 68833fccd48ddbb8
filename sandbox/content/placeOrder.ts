/*
 * Creates a new order for a provider and stores it there. The options are checked first, so a
 * combination that the provider cannot get throws before an order is made or stored.
 */
import { availabilityAt } from '../rules/availability';
import { storeOrder } from '../rules/settleProvider';
import type { Order } from '../state/Order';
import type { Platform } from '../state/Platform';
import type { Provider } from '../state/Provider';
import { makeOrder } from './makeOrder';
import { checkOptions, type OrderOptions } from './orderOptions';

export const placeOrder = (platform: Platform, provider: Provider, options: OrderOptions): Order => {
  checkOptions(provider, options);
  const { now } = platform;
  const isBusy = availabilityAt(provider, now).status === 'busy';
  const order = makeOrder(provider, options, platform.nextOrderId(), isBusy, now);
  storeOrder(provider, order);
  return order;
};
