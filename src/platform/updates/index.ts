import * as ExpoUpdates from 'expo-updates';
import type { Updates } from './contract';

export const updates: Updates = {
  async checkForUpdate() {
    // Builds without an address for updates don't support them. With an address, app.config.js also requires a certificate.
    if (!ExpoUpdates.isEnabled) return { isAvailable: false };
    const { isAvailable, isRollBackToEmbedded } = await ExpoUpdates.checkForUpdateAsync();
    return { isAvailable: isAvailable || isRollBackToEmbedded };
  },
  async fetchUpdate() {
    const { isNew, manifest, isRollBackToEmbedded } = await ExpoUpdates.fetchUpdateAsync();
    // The running update was withdrawn. Without a date, the app would count as too old, and restart during orders.
    if (isRollBackToEmbedded) return { isNew: true, createdAt: new Date().toISOString() };
    return { isNew, createdAt: manifest && 'createdAt' in manifest ? String(manifest.createdAt) : undefined };
  },
  getRunningUpdate() {
    const { runtimeVersion, updateId, isEmbeddedLaunch } = ExpoUpdates;
    return runtimeVersion && updateId && !isEmbeddedLaunch ? { runtimeVersion, id: updateId } : null;
  },
};
