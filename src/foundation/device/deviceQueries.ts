import { config } from '@/config';
import { logger } from '@/foundation/logger';
import { device } from '@/platform/device';
import { type CustomDeviceInfo, type PowerState, VolumeType } from '@/platform/device/contract';
import { localization } from '@/platform/localization';

// Facts about the device. If one isn't available, these functions return a neutral value instead of throwing.

const UNKNOWN = 'unknown';

const tryOr = <Value>(fallback: Value, read: () => Value): Value => {
  try {
    return read();
  } catch {
    return fallback;
  }
};

export const emptyCustomDeviceInfo: CustomDeviceInfo = {
  isEnrolled: 0,
  isManaged: 0,
  buildSerial: null,
  gsmSerial: null,
  imei: null,
  serial: null,
  appSource: null,
  sunmiSerial: null,
};

export const getDeviceName = () => device.name || UNKNOWN;
export const getDeviceModel = () => device.model || UNKNOWN;
export const getDeviceBrand = () => device.brand || UNKNOWN;
export const getDeviceOSVersion = () => device.osVersion || UNKNOWN;
export const getDeviceType = () => device.type || UNKNOWN;
export const getDeviceManufacturer = () => device.manufacturer || UNKNOWN;

export const getDeviceLocale = () =>
  tryOr(config.defaultLocale, () => localization.getLanguageTag() || config.defaultLocale);

export const getDeviceCountry = () => tryOr(UNKNOWN, () => localization.getCountry() || UNKNOWN);

export const getAppName = () => {
  try {
    return device.getAppName() || config.appName;
  } catch (error) {
    logger.error('Failed to get application name', error);
    return config.appName;
  }
};

export const isSunmiV2ProDevice = () => getDeviceModel() === 'V2_PRO';

export const getSystemInfo = async (): Promise<CustomDeviceInfo> => ({
  ...emptyCustomDeviceInfo,
  ...(await device.getSystemInfo().catch(() => ({}))),
});

export const getDevicePowerState = (): Promise<PowerState> =>
  device.getPowerState().catch(() => ({ batteryLevel: -1, batteryState: UNKNOWN, lowPowerMode: false }));

const getVolumeLevel = (type: VolumeType) => device.getVolumeLevel(type).catch(() => null);

export const getVolumeLevels = async () => ({
  media: await getVolumeLevel(VolumeType.MUSIC),
  ringTone: await getVolumeLevel(VolumeType.RING),
  notification: await getVolumeLevel(VolumeType.NOTIFICATION),
});

export const getScreenResolution = () => {
  const { width, height } = device.getWindowSize();
  return { screenWidth: width, screenHeight: height, orientation: height >= width ? 'portrait' : 'landscape' };
};
