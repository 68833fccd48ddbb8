import { logger } from '@/foundation/logger';
import { keyValueStore } from '@/platform/keyValueStore';

const attempt = async <Result, Fallback>(run: () => Promise<Result>, failure: string, fallback: Fallback) => {
  try {
    return await run();
  } catch (error) {
    logger.error(failure, error);
    return fallback;
  }
};

// These use the asynchronous store, which isn't encrypted: for small settings without secrets. They never reject.

export const getStorageItem = (key: string) =>
  attempt(() => keyValueStore.getItem(key), 'Failed to get storage item', '');

export const setStorageItem = (key: string, text: string | null) =>
  attempt(() => keyValueStore.setItem(key, text ?? ''), 'Failed to set storage item', undefined);

export const removeStorageItem = (key: string) =>
  attempt(() => keyValueStore.removeItem(key), 'Failed to remove storage item', undefined);

export const clearStorage = () => attempt(() => keyValueStore.clear(), 'Failed to clear storage', undefined);
