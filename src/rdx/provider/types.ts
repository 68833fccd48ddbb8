import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { InactiveChangeReasons, ProviderInfos, ProviderProfile } from '@/api/contract/records/provider';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

interface RequestBlock<Data> {
  data: Data;
  error: unknown;
  requestState: NetworkRequestState;
}

type Statuses = Record<number, ProviderActivityStatusForPolling>;

/** Each map is keyed by provider id. */
interface ProviderAvailability {
  availabilityStates: Statuses;
  /** The statuses before the last polling answer: what differs has just changed. */
  previousAvailabilityStates: Statuses;
  /** What staff asked for and the platform took, until polling shows it. */
  optimisticAvailabilityStates: Statuses;
  availabilityChangeStates: Record<number, NetworkRequestState>;
  shouldShowProviderInactiveModalInSingleProviderMode: boolean;
  /** When a busy or offline provider becomes active again, in seconds of the platform's clock. */
  scheduledStatusToActiveTimestampMap: Record<number, number | null>;
  /** The change under way keeps the status and only moves its end. */
  isOnlyAvailabilityScheduleChangingPerProvider: Record<number, boolean>;
}

/** The signed-in account's providers. */
export interface ProviderSliceState {
  providerInfos: RequestBlock<ProviderInfos | null>;
  availability: ProviderAvailability;
  profile: RequestBlock<ProviderProfile>;
  providerProfileSettingState: NetworkRequestState;
  /** Seconds of the platform's clock, from the last polling answer. */
  currentServerTimestamp?: number;
  providerInactiveReasons: RequestBlock<InactiveChangeReasons | null>;
  haltOperationsState: NetworkRequestState;
}

export interface ProviderAvailabilityChange {
  providerId: number;
  previousStatus?: ProviderActivityStatusForPolling;
  newStatus: ProviderActivityStatusForPolling;
}
