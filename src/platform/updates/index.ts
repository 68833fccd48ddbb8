import * as ExpoUpdates from 'expo-updates';
import type { Updates } from './contract';

export const updates: Updates = {
  async checkForUpdate() {
    // Builds without an address for updates don't support them. With an address, app.config.js also requires a certificate.
    if (!ExpoUpdates.isEnabled) return { isAvailable: false };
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
