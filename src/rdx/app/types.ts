import type { ProviderMessages } from '@/api/contract/records/notifications';
import type { AppVersionVerdict, InitializationInfo } from '@/api/contract/records/start';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

export { AppVersionState } from '@/api/contract/enums/DeliveryProviderAppNoAuthService';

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
  loginInitializationInfo: InitializationInfo;
  isAppInstalledFromPlayMarket: boolean;
  isAppWarm: boolean;
  /** Messages of the platform to staff, shown one after the other. */
  providerMessages: ProviderMessages;
}
