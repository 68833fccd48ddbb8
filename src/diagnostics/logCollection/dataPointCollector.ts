import { dataPoints } from '@/platform/dataPoints';
import { DEVICE_PROPERTY_MAP } from './devicePropertyMap';

/** A text only when the number reads the same: "01" is the code of a network, and a card's number too long for one. */
const toNumber = (value: unknown) => {
  if (value === null || typeof value === 'boolean') return Number(value);
  const number = typeof value === 'string' ? Number(value) : Number.NaN;
  return Number.isFinite(number) && String(number) === value ? number : value;
};

/** What the device tells of itself; nothing where that can't be learnt. */
export const dataPointCollector = {
  /** By the numbers of the data points. */
  async getDeviceInfoForFraud(): Promise<Record<string, unknown>> {
    try {
      const data = Object.entries(await dataPoints.getDeviceData());
      return Object.fromEntries(data.map(([key, value]) => [key, toNumber(value)]));
    } catch {
      return {};
    }
  },

  /** By name; data points without one are left out. */
  async getDeviceInfo(): Promise<Record<string, unknown>> {
    const data = Object.entries(await dataPointCollector.getDeviceInfoForFraud());
    return Object.fromEntries(
      data.flatMap(([key, value]) => {
        const name = DEVICE_PROPERTY_MAP[key];
        return name ? [[name, value]] : [];
      }),
    );
  },
};
