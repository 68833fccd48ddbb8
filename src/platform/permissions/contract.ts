/** "denied": refused, may be asked again. "never_ask_again": refused for good; only the system settings can change it. */
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again' | 'unavailable';

export const COARSE_LOCATION = 'android.permission.ACCESS_COARSE_LOCATION';

/** Permissions that the platform asks its user for while the app runs. */
export interface RuntimePermissions {
  /** False where the system itself brings up its questions again: the app then need not remind of them. */
  needReminder: boolean;
  check(ids: string[]): Promise<Record<string, PermissionStatus>>;
  request(id: string): Promise<PermissionStatus>;
  requestMany(ids: string[]): Promise<void>;
  openAppSettings(): Promise<void>;
}
