import type { CustomDeviceInfo, Device } from './contract';

const systemInfo: CustomDeviceInfo = {
  isEnrolled: 0,
  isManaged: 0,
  buildSerial: null,
  gsmSerial: null,
  imei: null,
  serial: null,
  appSource: null,
  sunmiSerial: null,
};

export const device: Device = {
  name: 'Counter tablet',
  model: 'T2',
  brand: 'Test',
  manufacturer: 'Test',
  osVersion: '13',
  type: 'tablet',
  buildId: 'build-1',
  buildNumber: '1',
  getUniqueId: () => 'device-1',
  getAppName: () => 'Tarv Partner',
  getSystemInfo: async () => systemInfo,
  getVolumeLevel: async () => 0.5,
  getPowerState: async () => ({ batteryLevel: 0.8, batteryState: 'charging', lowPowerMode: false }),
  isRooted: async () => false,
  getWindowSize: () => ({ width: 1280, height: 800 }),
  getColorScheme: () => 'light',
};
