import { expo } from '../../../app.json';
import type { AppInformation } from './contract';

const { version } = expo;

export const appInformation: AppInformation = {
  version,
  buildNumber: 'web',
  verboseVersion: `${version} (web)`,
  applicationId: expo.android.package,
};
