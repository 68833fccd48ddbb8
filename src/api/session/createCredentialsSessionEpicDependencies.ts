import type { AppApiClient } from '@/api/AppApiClient';
import { getDeviceId } from '@/foundation/device/deviceIdentity';
import { getDeviceName, getDeviceOSVersion } from '@/foundation/device/deviceQueries';
import type { CredentialsSessionDependencies } from './SessionDependencies';

/** The platform calls of the credentials session. The device names itself, so that the platform can list its sessions. */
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
