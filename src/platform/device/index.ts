import { applicationName, getAndroidId } from 'expo-application';
import { BatteryState, getPowerStateAsync } from 'expo-battery';
import * as Facts from 'expo-device';
import { Appearance, Dimensions } from 'react-native';
import { systemInfo } from '../systemInfo';
import type { Device, VolumeType } from './contract';

/** In the order of their numbers in Android's AudioManager. */
const streams: VolumeType[] = ['call', 'system', 'ring', 'music', 'alarm', 'notification'];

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
  // Android only reveals serial numbers to apps that manage the device.
  getSystemInfo: async () => ({ appSource: systemInfo.getInstaller() }),
  getVolumeLevel: async (type) => systemInfo.getVolume(streams.indexOf(type)),
  async getPowerState() {
    const { batteryLevel, batteryState, lowPowerMode } = await getPowerStateAsync();
    return { batteryLevel, batteryState: nameOf(BatteryState, batteryState) ?? 'unknown', lowPowerMode };
  },
  isRooted: Facts.isRootedExperimentalAsync,
  getWindowSize: () => Dimensions.get('window'),
  getColorScheme: () => Appearance.getColorScheme() ?? 'unspecified',
};
