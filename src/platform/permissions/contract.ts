/** "denied": refused, may be asked again. "never_ask_again": refused for good; only the system settings can change it. */
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again' | 'unavailable';

export const COARSE_LOCATION = 'android.permission.ACCESS_COARSE_LOCATION';

/** Permissions that Android asks the user for while the app is running. */
export interface RuntimePermissions {
  /** False where the system's own prompt is enough, and the app needn't remind staff of missing permissions. */
  needReminder: boolean;
  check(ids: string[]): Promise<Record<string, PermissionStatus>>;
  request(id: string): Promise<PermissionStatus>;
  requestMany(ids: string[]): Promise<void>;
  openAppSettings(): Promise<void>;
}
