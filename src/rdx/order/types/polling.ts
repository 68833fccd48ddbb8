import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { PollingOrder } from '@/api/contract/records/polling';

/** The orders of a polling answer, by the platform's order number. */
export type PollingOrdersMap = Record<number, PollingOrder>;

/** Order numbers; each stands in one of the first three lists at most. */
export interface ChangedOrderIds {
  newIds: number[];
  updatedIds: number[];
  deliveredIds: number[];
  /** New, delivered and updated ones, in this order. */
  allIds: number[];
}

interface PolledOrders {
  ids: number[];
  map: PollingOrdersMap;
}

/** One polling answer and what it changed. */
export interface AnnouncePollingResponse {
  providerAvailabilityStates: Record<number, ProviderActivityStatusForPolling>;
  criticalSettingsChangeTimestamp: number | null;
  /** The answer lists at least one order, so that times may have changed. */
  hasETAChanges: boolean;
  hasChangedOrders: boolean;
  hasNewOrders: boolean;
  changedOrderIds: ChangedOrderIds;
  /** The numbers of all orders in the answer as it came, dismissed and hidden ones included. */
  listedOrderIds: number[];
  /** What was stored before this answer. */
  previous: PolledOrders;
  /** What the answer lists, without dismissed and hidden orders. */
  current: PolledOrders;
  /** When a busy or offline provider becomes active again, in seconds of the platform's clock. */
  scheduledStatusToActiveTimestampMap: Record<number, number | null>;
  currentServerTimestamp?: number;
  /** The open triggered actions of each provider. */
  triggers: Record<number, number[]>;
  timing: {
    localTimeBeforeRequestEpochSeconds: number;
    serverTimeFromResponseEpochSeconds?: number;
    requestDurationSeconds: number;
  };
}
