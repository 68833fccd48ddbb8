import { withListeners } from './withListeners';

/** A store that ends with the app: for tests, and for a device that can keep nothing. */
export const createMemoryStore = (texts = new Map<string, string>()) =>
  withListeners({
    getString: (key) => texts.get(key),
    set: (key, text) => void texts.set(key, text),
    remove: (key) => void texts.delete(key),
  });
