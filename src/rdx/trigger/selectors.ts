import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { TriggerStatus } from './types';

const selectTriggers = ({ trigger }: RootState) => trigger.triggers;

export const selectRegisteredTriggers = createSelector(selectTriggers, (triggers) =>
  triggers.filter(({ status }) => status === TriggerStatus.REGISTERED),
);

/** Only what the dialogs can show; anything else that the platform may send is never tried. */
export const selectTriggersInQueue = createSelector(selectTriggers, (triggers) =>
  triggers.filter(
    ({ status, details }) =>
      status === TriggerStatus.DETAILED && (details?.type === 'STATUS_SUGGESTION' || details?.type === 'MESSAGE'),
  ),
);

export const selectTriggerById = (state: RootState, actionId: number | undefined) =>
  selectTriggers(state).find((trigger) => trigger.actionId === actionId);

/** The id of the trigger on show. */
export const selectPendingAvailabilityTrigger = ({ trigger }: RootState) => trigger.pendingAvailabilityTriggerId;

export const selectLastClosedStatusSuggestionTimestamp = ({ trigger }: RootState) =>
  trigger.lastClosedStatusSuggestionTimestamp;
