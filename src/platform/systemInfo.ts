import { NativeModules } from 'react-native';
import type { MemoryUsage } from './memory/contract';

/** The app's own module, scripts/android/SystemInfo.java. */
interface SystemInfoModule {
  getInstaller(): string | null;
  getVolume(stream: number): number;
  isMemoryLow(): boolean;
  getMemoryUsage(): MemoryUsage;
}

export const systemInfo: SystemInfoModule = NativeModules.SystemInfo;
