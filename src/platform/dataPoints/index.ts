import { requireOptionalNativeModule } from 'expo';
import type { DataPoints } from './contract';

export const dataPoints: DataPoints = {
  async getDeviceData() {
    // The app's own Android module; absent from builds without it.
    const module = requireOptionalNativeModule<DataPoints>('DataPointCollector');
    if (!module) throw new Error('The data-point collector is not linked into this build. Build the app anew with it.');
    return module.getDeviceData();
  },
};
