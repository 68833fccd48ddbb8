import { getAndroidId } from 'expo-application';
import * as Facts from 'expo-device';
import { Paths } from 'expo-file-system';
import { Dimensions } from 'react-native';
import type { DataPoints } from './contract';

/** Only the facts that are available without native code of our own. */
export const dataPoints: DataPoints = {
  async getDeviceData() {
    const { width, height, scale, fontScale } = Dimensions.get('screen');
    return {
      1: Facts.manufacturer,
      2: Facts.modelName,
      5: Facts.brand,
      6: Facts.supportedCpuArchitectures?.[0],
      7: Facts.designName,
      8: Facts.osBuildFingerprint,
      10: Facts.osBuildId,
      13: Facts.platformApiLevel,
      14: Facts.osVersion,
      16: fontScale,
      17: Paths.availableDiskSpace,
      18: Paths.totalDiskSpace,
      23: height,
      24: scale,
      25: width,
      36: getAndroidId(),
      40: Facts.totalMemory,
    };
  },
};
