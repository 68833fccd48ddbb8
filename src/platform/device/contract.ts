/** Who manages the device, its serial numbers, and what installed the app; null where unknown. */
export interface CustomDeviceInfo {
  /** Enrolled in a device-management service; 0 means no. */
  isEnrolled: number;
  isManaged: number;
  buildSerial: string | null;
  gsmSerial: string | null;
  imei: string | null;
  /** "NOT_AUTHORIZED" when the app may not read it. */
  serial: string | null;
  /** The package that installed the app. */
  appSource: string | null;
  sunmiSerial: string | null;
}

export interface PowerState {
  /** From 0 to 1, or -1 when unknown. */
  batteryLevel: number;
  batteryState: string;
  lowPowerMode: boolean;
}

export const VolumeType = {
  VOICE_CALL: 'call',
  SYSTEM: 'system',
  RING: 'ring',
  MUSIC: 'music',
  ALARM: 'alarm',
  NOTIFICATION: 'notification',
} as const;
export type VolumeType = (typeof VolumeType)[keyof typeof VolumeType];

/** Facts about the device. Unknown ones are null, and the asynchronous functions may reject. */
export interface Device {
  name: string | null;
  model: string | null;
  brand: string | null;
  manufacturer: string | null;
  osVersion: string | null;
  type: string | null;
  buildId: string | null;
  buildNumber: string | null;
  /** Kept by the device as long as the app is installed. */
  getUniqueId(): string | null;
  getAppName(): string | null;
  getSystemInfo(): Promise<Partial<CustomDeviceInfo>>;
  /** From 0 to 1. */
  getVolumeLevel(type: VolumeType): Promise<number>;
  getPowerState(): Promise<PowerState>;
  isRooted(): Promise<boolean>;
  getWindowSize(): { width: number; height: number };
  /** "light", "dark" or "unspecified". */
  getColorScheme(): string;
}
