import type { TextStore } from './contract';

/** Adds to a plain store that it tells of each entry that was set or removed. */
export const withListeners = ({ getString, set, remove }: Omit<TextStore, 'addOnValueChangedListener'>): TextStore => {
  const listeners = new Set<(key: string) => void>();
  const report = (key: string) => {
    for (const listener of listeners) listener(key);
  };
  return {
    getString,
    set(key, text) {
      set(key, text);
      report(key);
    },
    remove(key) {
      remove(key);
      report(key);
    },
    addOnValueChangedListener(listener) {
      listeners.add(listener);
      return { remove: () => void listeners.delete(listener) };
    },
  };
};

/** A store that ends with the app: for tests, and for a device that can keep nothing. */
export const createMemoryStore = (texts = new Map<string, string>()) =>
  withListeners({
    getString: (key) => texts.get(key),
    set: (key, text) => void texts.set(key, text),
    remove: (key) => void texts.delete(key),
  });
