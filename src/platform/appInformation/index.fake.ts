import type { AppInformation } from './contract';

export const appInformation: AppInformation = {
  version: '1.0.0',
  buildNumber: '100',
  verboseVersion: '1.0.0 (100)',
  applicationId: 'food.tarv.partner',
};
