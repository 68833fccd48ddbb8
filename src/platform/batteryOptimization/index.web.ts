import type { BatteryOptimization } from './contract';

export const batteryOptimization: BatteryOptimization = {
  isAvailable: false,
  isBatteryOptimizationDisabled: async () => false,
  suggestDisablingBatteryOptimization: async () => 'not_applicable',
};
