/*
 * Gives a demo account new orders while its client polls, in turn over the kitchens that are open
 * and accept orders. No timer runs: each poll compares the platform's clock with the due time in
 * the account's `demo` state and places at most one order. `demo.orderCount` selects both the
 * kitchen and the kind of order.
 */
import { availabilityAt, isTakingOrders } from '../rules/availability';
import { isOpenAt } from '../rules/workingHours';
import type { Account } from '../state/Account';
import type { Platform } from '../state/Platform';
import type { Provider } from '../state/Provider';
import { diceOf } from './dice';
import type { OrderOptions } from './orderOptions';
import { placeOrder } from './placeOrder';

/** Without a poll for this long, the client counts as gone. */
const AWAY_SECONDS = 60;
const FIRST_ORDER_AFTER = 8;
const MAX_OPEN_ORDERS = 6;

const BY_COURIER: OrderOptions[] = [
  { delivery_type: 'platform' },
  { delivery_type: 'takeaway', payment: 'cash' },
  { delivery_type: 'platform', payment: 'cash' },
  { delivery_type: 'dine_in', item_count: 5 },
  { delivery_type: 'robot' },
  { delivery_type: 'takeaway', dispatch_type: 'scheduled', ready_in_seconds: 2400 },
  { delivery_type: 'platform', dispatch_type: 'deferred', has_alcohol: true },
  { delivery_type: 'dine_out' },
];

const BY_OWN_DRIVER: OrderOptions[] = [
  { delivery_type: 'own_delivery' },
  { delivery_type: 'takeaway' },
  { delivery_type: 'own_delivery', payment: 'cash' },
  { delivery_type: 'own_delivery', dispatch_type: 'scheduled', ready_in_seconds: 2400 },
];

const openOrders = ({ orders }: Provider) => [...orders.values()].filter((order) => order.endedAt === null).length;

const optionsFor = (provider: Provider, count: number) => {
  const hasDrivers = provider.info.provider_settings.active_delivery_type === 'own_delivery';
  const choices = hasDrivers ? BY_OWN_DRIVER : BY_COURIER;
  // The choices repeat: with the eight of `BY_COURIER`, count 8 starts again at the first.
  return choices[count % choices.length] ?? {};
};

/** Called at each poll: creates the next demo order when it is due. */
export const bringDemoOrder = (platform: Platform, { demo, providerIds }: Account) => {
  if (!demo) return;
  const { now } = platform;
  // A client that was away gets a fresh due time, so an order overdue since then doesn't arrive at
  // once: back at 1000, it gets one from 1008 on.
  if (now - demo.lastPollAt > AWAY_SECONDS) demo.nextOrderAt = now + FIRST_ORDER_AFTER;
  demo.lastPollAt = now;
  if (now < demo.nextOrderAt) return;
  // Set before the checks below, so a poll that finds too many open orders or no working kitchen
  // also postpones the next attempt.
  demo.nextOrderAt = now + diceOf(now).between(45, 75);
  const providers = providerIds.flatMap((id) => platform.provider(id) ?? []);
  if (providers.reduce((sum, provider) => sum + openOrders(provider), 0) >= MAX_OPEN_ORDERS) return;
  const working = providers.filter(
    (provider) => isTakingOrders(availabilityAt(provider, now).status) && isOpenAt(provider.info.schedule, now),
  );
  // With no working kitchen the index is NaN, which gives undefined and ends the call below.
  const provider = working[demo.orderCount % working.length];
  if (!provider) return;
  // Each round over the kitchens moves on by one choice: with three, counts 0 to 2 use the first
  // and 3 to 5 the second.
  placeOrder(platform, provider, optionsFor(provider, Math.floor(demo.orderCount / working.length)));
  demo.orderCount += 1;
};
