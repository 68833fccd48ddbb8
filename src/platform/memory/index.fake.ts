import type { Memory } from './contract';

export const memory: Memory = {
  getMemoryUsage: async () => ({ appUsed: 200, systemTotal: 2000, systemFree: 800, systemUsed: 1200 }),
  addLowMemoryListener: () => ({ remove() {} }),
};
