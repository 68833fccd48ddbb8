import { setStringAsync } from 'expo-clipboard';
import type { Clipboard } from './contract';

export const clipboard: Clipboard = {
  copy: async (text) => {
    try {
      return await setStringAsync(text);
    } catch {
      return false;
    }
  },
};
