import { Linking, type Permission, PermissionsAndroid } from 'react-native';
import type { PermissionStatus, RuntimePermissions } from './contract';

const check = async (id: string): Promise<[string, PermissionStatus]> => [
  id,
  (await PermissionsAndroid.check(id as Permission)) ? 'granted' : 'denied',
];

export const runtimePermissions: RuntimePermissions = {
  needReminder: true,
  check: async (ids) => Object.fromEntries(await Promise.all(ids.map(check))),
  request: (id) => PermissionsAndroid.request(id as Permission),
  requestMany: async (ids) => void (await PermissionsAndroid.requestMultiple(ids as Permission[])),
  openAppSettings: Linking.openSettings,
};
