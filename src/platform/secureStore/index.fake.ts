import type { SecureStore } from './contract';

const items = new Map<string, string>();

export const secureStore: SecureStore & { items: Map<string, string> } = {
  items,
  prepare: async () => {},
  isLasting: () => true,
  getItem: (name) => items.get(name) ?? null,
  setItem: (name, value) => void items.set(name, value),
};
