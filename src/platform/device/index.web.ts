import { expo } from '../../../app.json';
import type { Device } from './contract';

interface Battery {
  level: number;
  charging: boolean;
}

const notInBrowsers = async () => {
  throw new Error('A browser does not tell this');
};

// Browsers reveal little about the device: the other facts are null, and the functions for them reject.
export const device: Device = {
  name: null,
  model: null,
  brand: null,
  manufacturer: null,
  osVersion: null,
  type: 'desktop',
  buildId: null,
  buildNumber: null,
  getUniqueId: () => null,
  getAppName: () => expo.name,
  getSystemInfo: notInBrowsers,
  getVolumeLevel: notInBrowsers,
  async getPowerState() {
    const { getBattery } = navigator as Navigator & { getBattery?: () => Promise<Battery> };
    if (!getBattery) return { batteryLevel: -1, batteryState: 'unknown', lowPowerMode: false };
    const { level, charging } = await getBattery.call(navigator);
    return { batteryLevel: level, batteryState: charging ? 'charging' : 'unplugged', lowPowerMode: false };
  },
  isRooted: async () => false,
  getWindowSize: () => ({ width: window.innerWidth, height: window.innerHeight }),
  getColorScheme: () => (window.matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light'),
};
