import { secureStore } from '@/platform/secureStore';

let preparation: Promise<void> | undefined;

/**
 * In a browser, the key of the encrypted store is read asynchronously. The entry point waits for it before it loads any
 * module that opens the store. So this module must not import the others of its folder.
 */
export const prepareStorage = () => {
  preparation ??= secureStore.prepare();
  return preparation;
};
