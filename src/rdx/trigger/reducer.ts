import { createReducer } from '@reduxjs/toolkit';
import { TriggeredActionTypeForApp } from '@/api/contract/enums/DeliveryProviderAppService';
import {
  executeAvailabilityTriggerAction,
  registerTriggerAction,
  removeTriggerAction,
  updateTriggerDetailsAction,
} from './actions';
import { type Trigger, type TriggerSliceState, TriggerStatus } from './types';

const initialState: TriggerSliceState = { triggers: [] };

const changeAll = ({ triggers }: TriggerSliceState, actionId: number, changes: Partial<Trigger>) => {
  for (const trigger of triggers) if (trigger.actionId === actionId) Object.assign(trigger, changes);
};

const remove = (state: TriggerSliceState, actionId: number) => {
  const removed = state.triggers.find((trigger) => trigger.actionId === actionId);
  if (removed?.details?.type === TriggeredActionTypeForApp.STATUS_SUGGESTION) {
    state.lastClosedStatusSuggestionTimestamp = TarvAdjustedDate.now();
  }
  if (state.pendingAvailabilityTriggerId === actionId) delete state.pendingAvailabilityTriggerId;
  state.triggers = state.triggers.filter((trigger) => trigger.actionId !== actionId);
};

export const triggerReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(registerTriggerAction, (state, { payload: { actionId, providerId } }) => {
      state.triggers.push({ actionId, providerId, status: TriggerStatus.REGISTERED });
    })
    .addCase(updateTriggerDetailsAction, (state, { payload }) =>
      changeAll(state, payload.action_id, { details: payload.action_details, status: TriggerStatus.DETAILED }),
    )
    .addCase(executeAvailabilityTriggerAction, (state, { payload }) => {
      changeAll(state, payload.actionId, { status: TriggerStatus.EXECUTING });
      state.pendingAvailabilityTriggerId = payload.actionId;
    })
    .addCase(removeTriggerAction, (state, { payload }) => remove(state, payload.actionId)),
);
