import type { DataPoints } from './contract';

export const dataPoints: DataPoints = {
  async getDeviceData() {
    throw new Error('A page learns no such facts of its device');
  },
};
