/*
 * Creates an account with its kitchens, each with a menu and past orders, and registers them with
 * the platform. The kitchens are registered before the account, whose `providerIds` refer to them.
 * Nothing here checks whether the user name is taken, so `findAccount` looks it up first.
 */
import { deduct } from '../rules/deduction';
import type { Account } from '../state/Account';
import type { Platform } from '../state/Platform';
import { type KitchenPlan, openKitchen } from './openKitchen';
import { writeHistory } from './writeHistory';

export interface AccountPlan {
  username: string;
  /**
   * At least one kitchen is required, because the account takes its id from the first.
   */
  kitchens: [KitchenPlan, ...KitchenPlan[]];
  groupName?: string;
  /**
   * Without it `demo` is null, and polls bring no orders.
   */
  getsDemoOrders?: boolean;
  /** The past orders of each kitchen; `SHORT_PAST` by default. */
  past?: Past;
}

export interface Past {
  orders: number;
  days: number;
}

const SHORT_PAST: Past = { orders: 48, days: 14 };

export const emailOf = (username: string) => `${username}@example.org`;

/** Creates a provider with its menu and past orders, and returns its id. */
const openProvider = (platform: Platform, plan: KitchenPlan, past: Past) => {
  const { now } = platform;
  const provider = openKitchen(platform.nextProviderId(), plan, now, past.days);
  // The ids are drawn here, so `writeHistory` needs no access to the platform.
  const orderIds = Array.from({ length: past.orders }, () => platform.nextOrderId());
  provider.history = writeHistory(provider, orderIds, past.days, now);
  const refunded = provider.history.find((order) => order.order_state === 'picked_up');
  // The first picked-up order gets a deduction. A history without one, as with `orders: 0`, gets
  // none.
  if (refunded) deduct(provider, refunded, platform.nextId(), 5, now);
  platform.addProvider(provider);
  return provider.id;
};

/** Creates an account with its providers. The password is the user name. */
export const openAccount = (platform: Platform, plan: AccountPlan): Account => {
  const { past = SHORT_PAST } = plan;
  const [first, ...others] = plan.kitchens;
  const firstId = openProvider(platform, first, past);
  const account: Account = {
    id: firstId,
    email: emailOf(plan.username),
    password: plan.username,
    profile: { city_id: 1, username: plan.username, locale: null, price_format_setting: null },
    providerIds: [firstId, ...others.map((kitchen) => openProvider(platform, kitchen, past))],
    ...(plan.groupName !== undefined && { groupName: plan.groupName }),
    messages: [],
    demo: plan.getsDemoOrders ? { lastPollAt: 0, nextOrderAt: 0, orderCount: 0 } : null,
  };
  platform.accounts.set(plan.username, account);
  return account;
};
