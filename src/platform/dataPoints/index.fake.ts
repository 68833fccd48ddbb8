import type { DataPoints } from './contract';

interface FakeDataPoints extends DataPoints {
  /** While undefined, `getDeviceData` fails. */
  data?: Record<string, unknown>;
}

export const dataPoints: FakeDataPoints = {
  async getDeviceData() {
    if (!dataPoints.data) throw new Error('No collector');
    return dataPoints.data;
  },
};
