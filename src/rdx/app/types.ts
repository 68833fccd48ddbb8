import type { ProviderMessages } from '@/api/contract/records/notifications';
import type { AppVersionVerdict, InitializationInfo } from '@/api/contract/records/start';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

export { AppVersionState } from '@/api/contract/enums/DeliveryProviderAppNoAuthService';

export interface AppSliceState {
  appVersionState: AppVersionVerdict;
  /** The time of the last successful version check, in milliseconds. */
  appVersionRequestDate: number;
  appVersionRequestState: NetworkRequestState;
  providerMessagesRequestState: NetworkRequestState;
  lastDateWhenUpdateReminderWasShown: number;
  lastPermissionReminderVisibleTimestamp: number;
  /** True once the request for the signed-in feature flags has succeeded or failed. */
  isFeatureFlagsAuthSynced: boolean;
  loginInitializationInfo: InitializationInfo;
  isAppInstalledFromPlayMarket: boolean;
  isAppWarm: boolean;
  /** Messages of the platform to staff, which are shown one after another. */
  providerMessages: ProviderMessages;
}
