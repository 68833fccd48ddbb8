import type { Memory } from './contract';

interface MemoryOfDevice {
  deviceMemory?: number;
}

interface WithMemory {
  memory?: { usedJSHeapSize?: number };
}

/** Megabytes used by the scripts. Browsers don't tell how much the whole page uses. */
const readScriptMemory = () => {
  const bytes = (performance as WithMemory).memory?.usedJSHeapSize;
  if (bytes === undefined) throw new Error('This browser does not tell how much memory is used');
  return Math.round(bytes / 1_048_576);
};

export const memory: Memory = {
  // Browsers report the size of the memory in coarse steps, and not how much is free.
  async getMemoryUsage() {
    const gigabytes = (navigator as Navigator & MemoryOfDevice).deviceMemory ?? 0;
    return { appUsed: readScriptMemory(), systemTotal: gigabytes * 1024, systemFree: 0, systemUsed: 0 };
  },
  addLowMemoryListener: () => ({ remove() {} }),
};
