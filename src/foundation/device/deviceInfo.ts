import { config } from '@/config';
import { device } from '@/platform/device';
import {
  emptyCustomDeviceInfo,
  getAppName,
  getDeviceBrand,
  getDeviceManufacturer,
  getDeviceModel,
  getDeviceName,
  getDeviceType,
  getSystemInfo,
} from './deviceQueries';

const UNKNOWN = 'unknown';

/** Facts about the device, read once per run. Some are "unknown" until `refreshDeviceInfo` has finished. */
export const deviceInfo = {
  auxInfo: emptyCustomDeviceInfo,
  appName: config.appName,
  serial: UNKNOWN,
  name: getDeviceName(),
  model: getDeviceModel(),
  brand: getDeviceBrand(),
  type: UNKNOWN,
  manufacturer: UNKNOWN,
  buildId: UNKNOWN,
  buildNumber: UNKNOWN,
  isRefreshed: false,
};

const readFacts = async () => {
  const auxInfo = await getSystemInfo();
  Object.assign(deviceInfo, {
    auxInfo,
    appName: getAppName(),
    // Android reveals the serial number only to device owner apps. The app's own native module reads it.
    serial: auxInfo.serial && auxInfo.serial !== 'NOT_AUTHORIZED' ? auxInfo.serial : UNKNOWN,
    name: getDeviceName(),
    model: getDeviceModel(),
    brand: getDeviceBrand(),
    type: getDeviceType(),
    manufacturer: getDeviceManufacturer(),
    buildId: device.buildId || UNKNOWN,
    buildNumber: device.buildNumber || UNKNOWN,
    isRefreshed: true,
  });
};

let refresh: Promise<void> | undefined;

/** Reads the facts once; later calls return the same promise. */
export const refreshDeviceInfo = () => {
  refresh ??= readFacts();
  return refresh;
};

export const refreshDeviceInfoFireAndForget = () => {
  refreshDeviceInfo();
};
