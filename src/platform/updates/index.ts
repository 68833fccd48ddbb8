import Constants from 'expo-constants';
import * as ExpoUpdates from 'expo-updates';
import type { Updates } from './contract';

// With a certificate in the build, the update service refuses whatever was not signed for it. Without one it would take
// any code, so then the app takes none.
const areUpdatesSigned = Boolean(Constants.expoConfig?.updates?.codeSigningCertificate);

export const updates: Updates = {
  async checkForUpdate() {
    if (!areUpdatesSigned) return { isAvailable: false };
    return { isAvailable: (await ExpoUpdates.checkForUpdateAsync()).isAvailable };
  },
  async fetchUpdate() {
    const { isNew, manifest } = await ExpoUpdates.fetchUpdateAsync();
    return { isNew, createdAt: manifest && 'createdAt' in manifest ? String(manifest.createdAt) : undefined };
  },
  getRunningUpdate() {
    const { runtimeVersion, updateId, isEmbeddedLaunch } = ExpoUpdates;
    return runtimeVersion && updateId && !isEmbeddedLaunch ? { runtimeVersion, id: updateId } : null;
  },
};
