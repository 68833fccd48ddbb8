import { secureStore } from '@/platform/secureStore';

let preparation: Promise<void> | undefined;

/**
 * The browser gives the key of the encrypted store only after a while. Its entry point waits for this before it loads
 * anything that opens the store; this module therefore stands apart from the others of its folder.
 */
export const prepareStorage = () => {
  preparation ??= secureStore.prepare();
  return preparation;
};
