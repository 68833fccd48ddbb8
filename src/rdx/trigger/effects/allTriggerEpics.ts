/*
 * Takes triggers from the platform's polling responses to the screen and reports the staff's
 * answer. A response registers unknown triggers, whose details are then fetched, and it also tries
 * to execute the first one in the queue. The epics hand work to each other only through actions
 * and the store, so each step sees what the earlier ones have stored. At most one trigger is
 * pending at a time, and removing it makes room for the next.
 */
import type { Action } from '@reduxjs/toolkit';
import { distinct, EMPTY, filter, from, map, mergeMap, repeat, take } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectAppOrDeviceLocale } from '@/rdx/locales/slice';
import { announcePollingResponse } from '@/rdx/order/actions';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import {
  executeAvailabilityTriggerAction,
  registerTriggerAction,
  removeTriggerAction,
  respondToTriggerAction,
  selectLastClosedStatusSuggestionTimestamp,
  selectPendingAvailabilityTrigger,
  selectTriggerById,
  selectTriggersInQueue,
  tryExecuteTriggerAction,
  updateTriggerDetailsAction,
} from '@/rdx/trigger/slice';

/** Further triggers aren't lost, because the platform keeps listing them. */
const MAX_TRIGGERS = 50;
/**
 * One hour. The check is strict: after 3,599,999 ms a suggestion is still dropped, after 3,600,000
 * ms it is shown.
 */
const PAUSE_BETWEEN_SUGGESTIONS_IN_MS = 3_600_000;

const { request, success, failure } = updateProviderAvailabilityAsyncAction;

/**
 * Registers the triggers that the store doesn't know yet. `distinct` starts afresh with each
 * response, so it only drops repeats within one: 71, 172, 71 gives 71 and 172. The limit counts
 * what is already stored; with 48 triggers, two more are taken. Object keys are strings, hence the
 * conversion of the provider id.
 */
const pollingResponseNewTriggerTrackerEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(({ payload }) =>
      from(Object.entries(payload.triggers)).pipe(
        mergeMap(([id, actionIds]) => actionIds.map((actionId) => ({ actionId, providerId: Number(id) }))),
        distinct(({ actionId }) => actionId),
        filter(({ actionId }) => !selectTriggerById(state$.value, actionId)),
        take(MAX_TRIGGERS - state$.value.trigger.triggers.length),
        map((trigger) => registerTriggerAction(trigger)),
      ),
    ),
  );

/** A trigger whose details can't be fetched is removed. It is registered again when the platform lists it again. */
const fetchTriggerDetailsEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(registerTriggerAction),
    mergeMap(({ payload: { actionId, providerId } }) =>
      toOutcomeAction(
        {
          // An expired trigger is removed without ever getting details, so it can't be executed.
          // For the others, the requested id is written after the spread, so that the details go
          // to the registered trigger.
          success: (response) =>
            response.is_expired
              ? removeTriggerAction({ actionId })
              : updateTriggerDetailsAction({ ...response, action_id: actionId, providerId }),
          failure: () => removeTriggerAction({ actionId }),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getTriggeredActionDetails({
            action_id: actionId,
            provider_id: providerId,
            locale: selectAppOrDeviceLocale(state$.value),
          }),
        'Failed to fetch trigger details.',
      ),
    ),
  );

/** Removes the trigger even if the platform can't be informed, so that the next one can be shown. */
const triggerResponseEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(respondToTriggerAction),
    mergeMap(({ payload: { actionId, providerId, actionTaken } }) => {
      const remove = () => removeTriggerAction({ actionId });
      return toOutcomeAction(
        { success: remove, failure: remove },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.notifyTriggeredActionResponse({
            action_id: actionId,
            provider_id: providerId,
            action_taken: actionTaken,
          }),
        'Failed to notify triggered action response.',
      );
    }),
  );

/**
 * Each polling response moves at most one trigger forward. With an empty queue the slice is empty
 * too, and nothing is dispatched.
 */
const checkReadyTriggersQueueEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(() => selectTriggersInQueue(state$.value).slice(0, 1)),
    map(({ actionId }) => tryExecuteTriggerAction({ actionId })),
  );

/** After a suggestion, no further ones are shown for an hour. */
const isTooSoon = (lastClosed: number | undefined) =>
  lastClosed !== undefined && TarvAdjustedDate.now() - lastClosed < PAUSE_BETWEEN_SUGGESTIONS_IN_MS;

const tryToExecuteTriggerEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(tryExecuteTriggerAction),
    mergeMap(({ payload }): Action[] => {
      const state = state$.value;
      const type = selectTriggerById(state, payload.actionId)?.details?.type;
      // Without a type, the trigger is gone or its details haven't come. If another one is
      // pending, this one stays in the queue and is tried again with a later response.
      if (!type || selectPendingAvailabilityTrigger(state) !== undefined) return [];
      // A suggestion that comes too soon is removed rather than kept waiting, so it doesn't hold
      // up the messages behind it.
      return type === 'STATUS_SUGGESTION' && isTooSoon(selectLastClosedStatusSuggestionTimestamp(state))
        ? [removeTriggerAction(payload)]
        : [executeAvailabilityTriggerAction(payload)];
    }),
  );

/** A suggestion counts as accepted once the status has changed; if that fails, staff see it again. */
const triggerredProviderAvailabilityUpdateEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(request),
    mergeMap(({ payload: { providerId, triggeredActionId: actionId } }) => {
      // Status changes that didn't start from a trigger need no answer to the platform.
      if (actionId === undefined) return EMPTY;
      // Starts to listen once the request has been seen. Outcomes for other providers are ignored,
      // and the first one for this provider decides and ends the wait.
      return action$.pipe(
        actionFilter<ReturnType<typeof success | typeof failure>>([success, failure]),
        filter(({ payload }) => payload.providerId === providerId),
        take(1),
        map((outcome) =>
          success.match(outcome)
            ? respondToTriggerAction({ actionId, providerId, actionTaken: 'accepted' })
            : executeAvailabilityTriggerAction({ actionId }),
        ),
      );
    }),
  );

/**
 * Combined into one epic so that a cleanup stops them together. `repeat` then subscribes to them
 * again, which lets them serve the next account.
 */
const epics = combineEpics(
  pollingResponseNewTriggerTrackerEpic,
  fetchTriggerDetailsEpic,
  triggerResponseEpic,
  checkReadyTriggersQueueEpic,
  tryToExecuteTriggerEpic,
  triggerredProviderAvailabilityUpdateEpic,
);

/** A logout cancels all pending work, because the next account must not see anything of the last one. */
export const allTriggerEpics: AppEpic = (action$, ...others) =>
  epics(action$, ...others).pipe(untilStoreCleanup(action$), repeat());
