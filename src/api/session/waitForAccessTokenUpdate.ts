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
 * Asks the session for a new access token. Whoever asks while a renewal is under way shares it. A store that was made
 * anew starts its own, which then answers those who still wait for the old one's too: nobody waits for ever.
 */
export const waitForAccessTokenUpdate = (store: Dispatching) =>
  new Promise<string>((resolve, reject) => {
    waiters.push({ resolve, reject });
    if (renewingStore === store) return;
    renewingStore = store;
    updateId += 1;
    store.dispatch(updateAccessTokenAsync.request({ updateId }));
  });

/** Those who wait for the renewal of this id; nobody waits for an older one. */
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
