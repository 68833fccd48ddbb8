import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { InactiveChangeReasons, ProviderInfos, ProviderProfile } from '@/api/contract/records/provider';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

interface RequestBlock<Data> {
  data: Data;
  error: unknown;
  requestState: NetworkRequestState;
}

type Statuses = Record<number, ProviderActivityStatusForPolling>;

/** The keys of all maps are provider ids. */
interface ProviderAvailability {
  availabilityStates: Statuses;
  /** The statuses before the last poll. Statuses that differ have just changed. */
  previousAvailabilityStates: Statuses;
  /** Changes that the platform has accepted, until the polls show them. */
  optimisticAvailabilityStates: Statuses;
  availabilityChangeStates: Record<number, NetworkRequestState>;
  shouldShowProviderInactiveModalInSingleProviderMode: boolean;
  /** When a busy or offline provider becomes active again, in seconds of the platform's clock. */
  scheduledStatusToActiveTimestampMap: Record<number, number | null>;
  /** True if the pending change keeps the status and only changes its end. */
  isOnlyAvailabilityScheduleChangingPerProvider: Record<number, boolean>;
}

/** The signed-in account's providers. */
export interface ProviderSliceState {
  providerInfos: RequestBlock<ProviderInfos | null>;
  availability: ProviderAvailability;
  profile: RequestBlock<ProviderProfile>;
  providerProfileSettingState: NetworkRequestState;
  /** The platform's time at the last poll, in seconds. */
  currentServerTimestamp?: number;
  providerInactiveReasons: RequestBlock<InactiveChangeReasons | null>;
  haltOperationsState: NetworkRequestState;
}

export interface ProviderAvailabilityChange {
  providerId: number;
  previousStatus?: ProviderActivityStatusForPolling;
  newStatus: ProviderActivityStatusForPolling;
}
