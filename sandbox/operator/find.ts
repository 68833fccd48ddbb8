/*
 * Looks up providers, accounts and orders for the operator and turns a missing one into a Refusal
 * with NOT_EXISTS, so callers need no check of their own.
 */
import { findAccount } from '../content/findAccount';
import type { Past } from '../content/openAccount';
import { Refusal } from '../Refusal';
import { storeOrder } from '../rules/settleProvider';
import type { Order } from '../state/Order';
import type { Platform } from '../state/Platform';

export const findProvider = (platform: Platform, id: number) => {
  const provider = platform.provider(id);
  if (!provider) throw new Refusal('NOT_EXISTS');
  return provider;
};

export const accountNamed = (platform: Platform, username: string, past?: Past) => {
  const account = findAccount(platform, username, past);
  if (!account) throw new Refusal('NOT_EXISTS');
  return account;
};

/**
 * Tries the providers in the order of `providerIds` and stores the changed order with the first
 * one that has it.
 */
export const changeOrder = (platform: Platform, orderId: number, change: (order: Order) => Order) => {
  for (const id of platform.providerIds) {
    const provider = findProvider(platform, id);
    const order = provider.orders.get(orderId);
    if (order) return storeOrder(provider, change(order));
  }
  throw new Refusal('NOT_EXISTS');
};
