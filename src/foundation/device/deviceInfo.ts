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

/** The device's facts, held for the whole run. Until the refresh has ended, some are still "unknown". */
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
    // Android tells a serial number to device owners only, and then through the app's own module.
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

/** Reads the facts once; whoever comes later waits for the same reading. */
export const refreshDeviceInfo = () => {
  refresh ??= readFacts();
  return refresh;
};

export const refreshDeviceInfoFireAndForget = () => {
  refreshDeviceInfo();
};
