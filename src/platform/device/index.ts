import { requireOptionalNativeModule } from 'expo';
import { applicationName, getAndroidId } from 'expo-application';
import { BatteryState, getPowerStateAsync } from 'expo-battery';
import * as Facts from 'expo-device';
import { Appearance, Dimensions } from 'react-native';
import type { CustomDeviceInfo, Device, VolumeType } from './contract';

/** The app's own Android module; absent from builds without it. */
interface SystemInfoModule {
  getDeviceInfo(): Promise<CustomDeviceInfo>;
  getVolumeLevel(type: VolumeType): Promise<number>;
}

const getModule = () => {
  const module = requireOptionalNativeModule<SystemInfoModule>('SystemInfo');
  if (!module) throw new Error('SystemInfo is not part of this build');
  return module;
};

const nameOf = (members: Record<string, string | number>, value: number | null) =>
  value === null ? null : String(members[value] ?? 'unknown').toLowerCase();

export const device: Device = {
  name: Facts.deviceName,
  model: Facts.modelName,
  brand: Facts.brand,
  manufacturer: Facts.manufacturer,
  osVersion: Facts.osVersion,
  type: nameOf(Facts.DeviceType, Facts.deviceType),
  buildId: Facts.osBuildId,
  buildNumber: Facts.osInternalBuildId,
  getUniqueId: getAndroidId,
  getAppName: () => applicationName,
  getSystemInfo: async () => getModule().getDeviceInfo(),
  getVolumeLevel: async (type) => getModule().getVolumeLevel(type),
  async getPowerState() {
    const { batteryLevel, batteryState, lowPowerMode } = await getPowerStateAsync();
    return { batteryLevel, batteryState: nameOf(BatteryState, batteryState) ?? 'unknown', lowPowerMode };
  },
  isRooted: Facts.isRootedExperimentalAsync,
  getWindowSize: () => Dimensions.get('window'),
  getColorScheme: () => Appearance.getColorScheme() ?? 'unspecified',
};
