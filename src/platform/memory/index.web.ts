import type { Memory } from './contract';
import { readScriptMemory } from './scriptMemory';

interface MemoryOfDevice {
  deviceMemory?: number;
}

export const memory: Memory = {
  // Browsers report the size of the memory in coarse steps, and not how much is free.
  async getMemoryUsage() {
    const gigabytes = (navigator as Navigator & MemoryOfDevice).deviceMemory ?? 0;
    return { appUsed: readScriptMemory(), systemTotal: gigabytes * 1024, systemFree: 0, systemUsed: 0 };
  },
  addLowMemoryListener: () => ({ remove() {} }),
};
