import { applicationId } from 'expo-application';
import { isBatteryOptimizationEnabledAsync } from 'expo-battery';
import { startActivityAsync } from 'expo-intent-launcher';
import type { BatteryOptimization } from './contract';

/** Opens Android's own dialog. The app needs the permission of the same name. */
const DIALOG = 'android.settings.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS';

export const batteryOptimization: BatteryOptimization = {
  isAvailable: true,
  isBatteryOptimizationDisabled: async () => !(await isBatteryOptimizationEnabledAsync()),
  async suggestDisablingBatteryOptimization() {
    try {
      await startActivityAsync(DIALOG, { data: `package:${applicationId}` });
      // Not every Android version returns what the user chose.
      return (await isBatteryOptimizationEnabledAsync()) ? 'canceled' : 'ok';
    } catch {
      return 'not_applicable';
    }
  },
};
