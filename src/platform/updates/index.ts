import * as ExpoUpdates from 'expo-updates';
import type { Updates } from './contract';

export const updates: Updates = {
  async checkForUpdate() {
    // A build without an address for updates has none. With one it has a certificate, too: app.config.js sees to that.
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
