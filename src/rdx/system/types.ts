import type { MemoryUsage } from '@/platform/memory/contract';

export const AppStates = { active: 'active', background: 'background', inactive: 'inactive' } as const;
export type AppStates = keyof typeof AppStates;

/** The application's own life. Kept across restarts; times are milliseconds unless the name says otherwise. */
export interface SystemSliceState {
  currentState: AppStates | null;
  becomeInactiveTimestamp: number;
  serialNumber: string | null;
  blobRegistryInfo: { blobRegistrySize: number; blobRegistryWarning: boolean; blobRegistrySizeType: string };
  latestMemorySnapshot: MemoryUsage;
  /** A later stamp in a polling answer asks for a restart. */
  criticalSettingsChangeTimestamp: number | null;
  /** When such a stamp last restarted the app. */
  criticalSettingsRestartTimestamp: number;
  applicationStartTime: number;
  isUIMounted: boolean;
  lastUserActivity: number;
  deviceName: string;
  isPermissionsReminderVisible: boolean;
  localTimeMinusServerTimeSeconds: number | null;
  serverTimeSeconds: number | null;
  /** After a restart that the app asked for itself, the platform's cache may still hold what caused it. */
  shouldSkipProviderCacheAfterRestart: boolean;
  isClosingApp: boolean;
}
