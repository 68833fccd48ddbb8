import type { RootState } from '@/rdx/allReducers';

/** Those whose turn is still to come. */
export const selectTriggersInQueue = ({ trigger }: RootState) =>
  trigger.triggers.filter(({ status }) => status === 'DETAILED');

export const selectTriggerById = ({ trigger }: RootState, id: number | undefined) =>
  trigger.triggers.find(({ actionId }) => actionId === id);

/** Its id. No other trigger shows while there is one. */
export const selectPendingAvailabilityTrigger = ({ trigger }: RootState) => trigger.pendingAvailabilityTriggerId;

export const selectLastClosedStatusSuggestionTimestamp = ({ trigger }: RootState) =>
  trigger.lastClosedStatusSuggestionTimestamp;
