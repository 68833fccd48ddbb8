import { applicationId } from 'expo-application';
import { isBatteryOptimizationEnabledAsync } from 'expo-battery';
import { startActivityAsync } from 'expo-intent-launcher';
import type { BatteryOptimization } from './contract';

/** Android's own question. Whoever asks it needs a permission of the same name. */
const QUESTION = 'android.settings.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS';

export const batteryOptimization: BatteryOptimization = {
  isAvailable: true,
  isBatteryOptimizationDisabled: async () => !(await isBatteryOptimizationEnabledAsync()),
  async suggestDisablingBatteryOptimization() {
    try {
      await startActivityAsync(QUESTION, { data: `package:${applicationId}` });
      // Not every Android tells the answer.
      return (await isBatteryOptimizationEnabledAsync()) ? 'canceled' : 'ok';
    } catch {
      return 'not_applicable';
    }
  },
};
