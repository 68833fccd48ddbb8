import type { BatteryOptimization } from './contract';

export const batteryOptimization: BatteryOptimization = {
  isAvailable: true,
  isBatteryOptimizationDisabled: async () => true,
  suggestDisablingBatteryOptimization: async () => 'ok',
};
