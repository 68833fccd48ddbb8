import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { PollingOrder } from '@/api/contract/records/polling';
import type { OrderNumber } from './orderIds';

/** The orders of a polling answer. */
export type PollingOrdersMap = Record<OrderNumber, PollingOrder>;

/** Each stands in one of the first three lists at most. */
export interface ChangedOrderIds {
  newIds: OrderNumber[];
  updatedIds: OrderNumber[];
  deliveredIds: OrderNumber[];
  /** New, delivered and updated ones, in this order. */
  allIds: OrderNumber[];
}

interface PolledOrders {
  ids: OrderNumber[];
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
  listedOrderIds: OrderNumber[];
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
