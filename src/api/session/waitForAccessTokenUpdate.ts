import type { Store } from '@reduxjs/toolkit';
import { updateAccessTokenAsync } from '@/rdx/session/actions';

interface Waiter {
  resolve(accessToken: string): void;
  reject(error: unknown): void;
}

type Dispatching = Pick<Store, 'dispatch'>;

let updateId = 0;
let renewingStore: Dispatching | undefined;
let waiters: Waiter[] = [];

/**
 * Requests a new access token from the session. Calls during a renewal share its result. If the store was replaced
 * meanwhile, the new store starts its own renewal, which also resolves the calls that wait for the old one.
 */
export const waitForAccessTokenUpdate = (store: Dispatching) =>
  new Promise<string>((resolve, reject) => {
    waiters.push({ resolve, reject });
    if (renewingStore === store) return;
    renewingStore = store;
    updateId += 1;
    store.dispatch(updateAccessTokenAsync.request({ updateId }));
  });

/** Returns the calls that wait for the renewal with this id. Older renewals are ignored. */
const release = (id: number) => {
  if (id !== updateId) return [];
  const released = waiters;
  waiters = [];
  renewingStore = undefined;
  return released;
};

export const accessTokenUpdateSuccessHook = (accessToken: string, id: number) => {
  for (const { resolve } of release(id)) resolve(accessToken);
};

export const accessTokenUpdateFailureHook = (error: unknown, id: number) => {
  for (const { reject } of release(id)) reject(error);
};
