import type { TextStore } from './contract';

/** Adds change listeners to a plain store. */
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

/** A store that is only kept in memory: for tests, and for devices on which nothing can be stored. */
export const createMemoryStore = (texts = new Map<string, string>()) =>
  withListeners({
    getString: (key) => texts.get(key),
    set: (key, text) => void texts.set(key, text),
    remove: (key) => void texts.delete(key),
  });
