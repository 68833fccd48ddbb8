import type { FetchedUpdate, Updates } from './contract';

/** Tests set the update that the service offers. */
export const updates: Updates & { offered: FetchedUpdate | null } = {
  offered: null,
  checkForUpdate: async () => ({ isAvailable: updates.offered !== null }),
  fetchUpdate: async () => updates.offered ?? { isNew: false },
  getRunningUpdate: () => null,
};
