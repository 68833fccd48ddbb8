import * as Application from 'expo-application';
import type { AppInformation } from './contract';

const version = Application.nativeApplicationVersion ?? 'unknown';
const buildNumber = Application.nativeBuildVersion ?? 'unknown';

export const appInformation: AppInformation = {
  version,
  buildNumber,
  verboseVersion: `${version} (${buildNumber})`,
  applicationId: Application.applicationId ?? 'unknown',
};
