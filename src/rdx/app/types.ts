import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

/** What the platform thinks of the installed version. */
export const AppVersionState = { OK: 'ok', DEPRECATED: 'deprecated', DISABLED: 'disabled' } as const;
export type AppVersionState = (typeof AppVersionState)[keyof typeof AppVersionState];

export interface AppVersionVerdict {
  app_version_state: AppVersionState;
}

export interface LoginInitializationInfo {
  partnerOnboardingUrl: string;
  /** From action type to 0 (left out of crash reports) or 1 (listed with its payload). */
  breadcrumb_actions?: Record<string, number>;
}

export interface ProviderMessages {
  provider_id: number;
  provider_messages: { id: number; message: string }[];
}

export interface AppSliceState {
  appVersionState: AppVersionVerdict;
  /** The last successful version check, in milliseconds. */
  appVersionRequestDate: number;
  appVersionRequestState: NetworkRequestState;
  providerMessagesRequestState: NetworkRequestState;
  lastDateWhenUpdateReminderWasShown: number;
  lastPermissionReminderVisibleTimestamp: number;
  /** The signed-in feature flags were asked for and answered, for better or worse. */
  isFeatureFlagsAuthSynced: boolean;
  loginInitializationInfo: LoginInitializationInfo;
  isAppInstalledFromPlayMarket: boolean;
  isAppWarm: boolean;
  /** Messages of the platform to staff, shown one after the other. */
  providerMessages: ProviderMessages;
}
