import type { Updates } from './contract';

// A page is updated by reloading it.
export const updates: Updates = {
  checkForUpdate: async () => ({ isAvailable: false }),
  fetchUpdate: async () => ({ isNew: false }),
  getRunningUpdate: () => null,
};
