import type { Memory } from './contract';

interface MemoryOfPage {
  memory?: { usedJSHeapSize: number };
}
interface MemoryOfDevice {
  deviceMemory?: number;
}

const toMegabytes = (bytes: number) => Math.round(bytes / 1_048_576);

export const memory: Memory = {
  // A browser tells the page's own use, and the size of the machine's memory in coarse steps, but not what is free.
  async getMemoryUsage() {
    const { memory: ofPage } = performance as Performance & MemoryOfPage;
    if (!ofPage) throw new Error('This browser does not tell how much memory is used');
    const gigabytes = (navigator as Navigator & MemoryOfDevice).deviceMemory ?? 0;
    return {
      appUsed: toMegabytes(ofPage.usedJSHeapSize),
      systemTotal: gigabytes * 1024,
      systemFree: 0,
      systemUsed: 0,
    };
  },
  addLowMemoryListener: () => ({ remove() {} }),
};
