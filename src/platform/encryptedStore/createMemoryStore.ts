import type { TextStore } from './contract';

/** A store that ends with the app: for tests, and for a device that can keep nothing. */
export const createMemoryStore = (texts = new Map<string, string>()): TextStore => {
  const listeners = new Set<(key: string) => void>();
  const report = (key: string) => {
    for (const listener of listeners) listener(key);
  };
  return {
    getString: (key) => texts.get(key),
    set(key, text) {
      texts.set(key, text);
      report(key);
    },
    remove(key) {
      if (texts.delete(key)) report(key);
    },
    clearAll() {
      for (const key of [...texts.keys()]) this.remove(key);
    },
    addOnValueChangedListener(listener) {
      listeners.add(listener);
      return { remove: () => void listeners.delete(listener) };
    },
  };
};
