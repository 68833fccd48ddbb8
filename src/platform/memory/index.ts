import { requireOptionalNativeModule } from 'expo';
import type { Memory, MemoryUsage } from './contract';

/** The app's own Android module; absent from builds without it. */
interface MemoryModule {
  getMemoryUsage(): Promise<MemoryUsage>;
  addListener(event: 'lowMemory', listener: (usage: MemoryUsage) => void): { remove(): void };
}

const module = requireOptionalNativeModule<MemoryModule>('Memory');

export const memory: Memory = {
  async getMemoryUsage() {
    if (!module) throw new Error('The memory module is not part of this build');
    return module.getMemoryUsage();
  },
  addLowMemoryListener: (listener) => module?.addListener('lowMemory', listener) ?? { remove() {} },
};
