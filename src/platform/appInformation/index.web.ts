import Constants from 'expo-constants';
import type { AppInformation } from './contract';

const version = Constants.expoConfig?.version ?? 'unknown';

export const appInformation: AppInformation = {
  version,
  buildNumber: 'web',
  verboseVersion: `${version} (web)`,
  applicationId: Constants.expoConfig?.android?.package ?? 'unknown',
};
