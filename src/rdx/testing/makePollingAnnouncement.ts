import type { AnnouncePollingResponse } from '@/rdx/order/types';

/** A polling answer that changes nothing but what the test names. */
export const makePollingAnnouncement = (changes: Partial<AnnouncePollingResponse> = {}): AnnouncePollingResponse => ({
  providerAvailabilityStates: {},
  criticalSettingsChangeTimestamp: null,
  hasETAChanges: false,
  hasChangedOrders: false,
  hasNewOrders: false,
  changedOrderIds: { newIds: [], updatedIds: [], deliveredIds: [], allIds: [] },
  listedOrderIds: [],
  previous: { ids: [], map: {} },
  current: { ids: [], map: {} },
  scheduledStatusToActiveTimestampMap: {},
  currentServerTimestamp: 1_700_000_000,
  triggers: {},
  timing: {
    localTimeBeforeRequestEpochSeconds: 1_700_000_000,
    serverTimeFromResponseEpochSeconds: 1_700_000_000,
    requestDurationSeconds: 0,
  },
  ...changes,
});
