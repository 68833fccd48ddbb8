import type { RuntimePermissions } from './contract';

// A page needs none of Android's permissions: they hide from every list.
export const runtimePermissions: RuntimePermissions = {
  check: async (ids) => Object.fromEntries(ids.map((id) => [id, 'unavailable' as const])),
  request: async () => 'unavailable',
  requestMany: async () => {},
  openAppSettings: async () => {},
};
