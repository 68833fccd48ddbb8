import type { Updates } from './contract';

// A page is as new as its last load.
export const updates: Updates = {
  checkForUpdate: async () => ({ isAvailable: false }),
  fetchUpdate: async () => ({ isNew: false }),
  getRunningUpdate: () => null,
};
