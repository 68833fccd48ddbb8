/*
 * Keeps the triggers in the order of registration, together with the id of the pending one.
 * Actions register a trigger, add its details, mark it as executing and then as answered, and
 * finally take it off the list. Answering leaves the pending id in place; it stays until that
 * trigger is removed, another one is executed or the store is cleaned up.
 */
import { createReducer } from '@reduxjs/toolkit';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { cleanupStoreAction } from '@/rdx/system/actions';
import {
  executeAvailabilityTriggerAction,
  registerTriggerAction,
  removeTriggerAction,
  respondToTriggerAction,
  updateTriggerDetailsAction,
} from './actions';
import type { Trigger, TriggerSliceState } from './types';

const initialState: TriggerSliceState = { triggers: [] };

const find = ({ triggers }: TriggerSliceState, id: number | undefined) =>
  triggers.find(({ actionId }) => actionId === id);

/**
 * If no trigger has the id, the changes go into a throwaway object and the state stays as it was.
 * An availability update without a triggeredActionId therefore changes nothing.
 */
const change = (state: TriggerSliceState, id: number | undefined, changes: Partial<Trigger>) => {
  Object.assign(find(state, id) ?? {}, changes);
};

export const triggerReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(registerTriggerAction, (state, { payload: { actionId, providerId } }) => {
      state.triggers.push({ actionId, providerId, status: 'REGISTERED' });
    })
    .addCase(updateTriggerDetailsAction, (state, { payload }) =>
      change(state, payload.action_id, { details: payload.action_details, status: 'DETAILED' }),
    )
    .addCase(executeAvailabilityTriggerAction, (state, { payload: { actionId } }) => {
      change(state, actionId, { status: 'EXECUTING' });
      state.pendingAvailabilityTriggerId = actionId;
    })
    .addCase(respondToTriggerAction, (state, { payload }) => change(state, payload.actionId, { status: 'ANSWERED' }))
    .addCase(updateProviderAvailabilityAsyncAction.request, (state, { payload }) =>
      change(state, payload.triggeredActionId, { status: 'ANSWERED' }),
    )
    .addCase(removeTriggerAction, (state, { payload: { actionId } }) => {
      // This has to run before the list is filtered, because the type is read from the trigger
      // itself.
      if (find(state, actionId)?.details?.type === 'STATUS_SUGGESTION') {
        state.lastClosedStatusSuggestionTimestamp = TarvAdjustedDate.now();
      }
      // Removing another trigger must not release the pending one: with 5 pending, removing 6
      // leaves 5 in place.
      if (state.pendingAvailabilityTriggerId === actionId) delete state.pendingAvailabilityTriggerId;
      state.triggers = state.triggers.filter((trigger) => trigger.actionId !== actionId);
    })
    .addCase(cleanupStoreAction, () => initialState),
);
