import { requireOptionalNativeModule } from 'expo';
import type { BatteryOptimization } from './contract';

/** The app's own Android module; absent from builds without it. */
const module = requireOptionalNativeModule<Omit<BatteryOptimization, 'isAvailable'>>('BatteryOptimization');

export const batteryOptimization: BatteryOptimization = {
  isAvailable: module !== null,
  isBatteryOptimizationDisabled: async () => (await module?.isBatteryOptimizationDisabled()) ?? false,
  suggestDisablingBatteryOptimization: async () =>
    (await module?.suggestDisablingBatteryOptimization().catch(() => undefined)) ?? 'not_applicable',
};
