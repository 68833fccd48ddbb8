import * as ExpoSecureStore from 'expo-secure-store';
import type { SecureStore } from './contract';

export const secureStore: SecureStore = {
  prepare: async () => {},
  isLasting: () => true,
  getItem: (name) => ExpoSecureStore.getItem(name),
  setItem: (name, value) => ExpoSecureStore.setItem(name, value),
};
