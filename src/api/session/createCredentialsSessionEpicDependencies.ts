import type { AppApiClient } from '@/api/AppApiClient';
import { getDeviceId } from '@/foundation/device/deviceIdentity';
import { getDeviceName, getDeviceOSVersion } from '@/foundation/device/deviceQueries';
import type { CredentialsSessionDependencies } from './SessionDependencies';

/**
 * The requests of a session with user name and password. They include the device's name, so that the platform can list
 * the account's sessions.
 */
export const createCredentialsSessionEpicDependencies = ({
  deliveryProviderClient: { deliveryProvider, deliveryProviderNoAuth },
}: Pick<AppApiClient, 'deliveryProviderClient'>): CredentialsSessionDependencies => ({
  credentialsAuth: {
    getRefreshToken: ({ username, password }) =>
      deliveryProviderNoAuth.deliveryAuthenticate({
        username,
        password,
        device_name: getDeviceName(),
        device_os_version: getDeviceOSVersion(),
        device_uid: getDeviceId(),
      }),
    getAccessToken: (body) => deliveryProviderNoAuth.deliveryGetAccessToken(body),
    logout: (body) => deliveryProvider.logout(body),
  },
});
