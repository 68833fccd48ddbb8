import type { RuntimePermissions } from './contract';

// A page needs none of Android's permissions: they hide from every list.
export const runtimePermissions: RuntimePermissions = {
  // The browser asks in a bar of its own, which a dialog of the app would only cover up.
  needReminder: false,
  check: async (ids) => Object.fromEntries(ids.map((id) => [id, 'unavailable' as const])),
  request: async () => 'unavailable',
  requestMany: async () => {},
  openAppSettings: async () => {},
};
