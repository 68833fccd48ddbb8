import type { RuntimePermissions } from './contract';

// Pages don't need Android's permissions. As "unavailable" they are left out of all lists.
export const runtimePermissions: RuntimePermissions = {
  // A dialog of the app would cover the browser's own prompt.
  needReminder: false,
  check: async (ids) => Object.fromEntries(ids.map((id) => [id, 'unavailable' as const])),
  request: async () => 'unavailable',
  requestMany: async () => {},
  openAppSettings: async () => {},
};
