/** Which version ran last; kept across restarts. */
export interface AppVersionSliceState {
  installedAppVersion: string;
  otaUpdateVersion: string;
}
