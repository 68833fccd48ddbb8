import { createAction, createReducer } from '@reduxjs/toolkit';
import type { TriggeredAction } from '@/api/contract/records/notifications';
import type { RootState } from '@/rdx/allReducers';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';

type TriggerStatus =
  /** Listed by the platform, but its details aren't loaded yet. */
  | 'REGISTERED'
  /** Waiting to be shown. */
  | 'DETAILED'
  /** Currently shown. */
  | 'EXECUTING'
  /** Staff have responded, and the platform is being informed. No other trigger is shown until that is done. */
  | 'ANSWERED';

/** A suggested status, or a message, which the platform sends to a provider. */
export interface Trigger {
  actionId: number;
  providerId: number;
  status: TriggerStatus;
  details?: TriggeredAction['action_details'];
}

interface TriggerSliceState {
  /** In the order in which they were registered, each id once. */
  triggers: Trigger[];
  /** The trigger that is shown, or to which staff have just responded. */
  pendingAvailabilityTriggerId?: number;
  lastClosedStatusSuggestionTimestamp?: number;
}

interface TriggerOfProvider {
  actionId: number;
  providerId: number;
}

// Two of the types begin with "@trigger/", the others with "@/trigger/".
export const registerTriggerAction = createAction<TriggerOfProvider>('@trigger/REGISTER_TRIGGER');
export const updateTriggerDetailsAction = createAction<TriggeredAction & { providerId: number }>(
  '@trigger/SET_TRIGGER_DETAILS',
);
export const removeTriggerAction = createAction<{ actionId: number }>('@/trigger/REMOVE_TRIGGER');
export const respondToTriggerAction = createAction<TriggerOfProvider & { actionTaken: 'accepted' | 'declined' }>(
  '@/trigger/RESPOND_TO_TRIGGER',
);
export const executeAvailabilityTriggerAction = createAction<{ actionId: number }>(
  '@/trigger/EXECUTE_AVAILABILITY_TRIGGER',
);
export const tryExecuteTriggerAction = createAction<{ actionId: number }>('@/trigger/TRY_EXECUTE_TRIGGER');

const initialState: TriggerSliceState = { triggers: [] };

const find = ({ triggers }: TriggerSliceState, id: number | undefined) =>
  triggers.find(({ actionId }) => actionId === id);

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
      if (find(state, actionId)?.details?.type === 'STATUS_SUGGESTION') {
        state.lastClosedStatusSuggestionTimestamp = TarvAdjustedDate.now();
      }
      if (state.pendingAvailabilityTriggerId === actionId) delete state.pendingAvailabilityTriggerId;
      state.triggers = state.triggers.filter((trigger) => trigger.actionId !== actionId);
    })
    .addCase(cleanupStoreAction, () => initialState),
);

/** Triggers that still have to be shown. */
export const selectTriggersInQueue = ({ trigger }: RootState) =>
  trigger.triggers.filter(({ status }) => status === 'DETAILED');

export const selectTriggerById = ({ trigger }: RootState, id: number | undefined) =>
  trigger.triggers.find(({ actionId }) => actionId === id);

/** The id of the pending trigger. No other one is shown while there is one. */
export const selectPendingAvailabilityTrigger = ({ trigger }: RootState) => trigger.pendingAvailabilityTriggerId;

export const selectLastClosedStatusSuggestionTimestamp = ({ trigger }: RootState) =>
  trigger.lastClosedStatusSuggestionTimestamp;
