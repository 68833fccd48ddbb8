import { totalMemory } from 'expo-device';
import type { Memory } from './contract';
import { readScriptMemory, toMegabytes } from './scriptMemory';

export const memory: Memory = {
  getMemoryUsage: async () => ({
    appUsed: readScriptMemory(),
    systemTotal: toMegabytes(totalMemory ?? 0),
    systemFree: 0,
    systemUsed: 0,
  }),
  // React Native doesn't expose Android's warnings of low memory.
  addLowMemoryListener: () => ({ remove() {} }),
};
