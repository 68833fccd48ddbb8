import { systemInfo } from '../systemInfo';
import type { Memory } from './contract';

const CHECK_INTERVAL_MS = 60_000;

export const memory: Memory = {
  getMemoryUsage: async () => systemInfo.getMemoryUsage(),
  addLowMemoryListener(listener) {
    // Since Android 14, apps are no longer told when memory runs low.
    const timer = setInterval(() => {
      if (systemInfo.isMemoryLow()) listener(systemInfo.getMemoryUsage());
    }, CHECK_INTERVAL_MS);
    return { remove: () => clearInterval(timer) };
  },
};
