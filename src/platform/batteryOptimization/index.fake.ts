import type { BatteryOptimization } from './contract';

/** Tests change its members. */
export const batteryOptimization: BatteryOptimization = {
  isAvailable: true,
  isBatteryOptimizationDisabled: async () => true,
  suggestDisablingBatteryOptimization: async () => 'ok',
};
