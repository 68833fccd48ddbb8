import type { Action } from '@reduxjs/toolkit';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  ignoreElements,
  map,
  mergeMap,
  of,
  switchMap,
  take,
  takeWhile,
} from 'rxjs';
import type { AppApiClient } from '@/api/AppApiClient';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { logger } from '@/foundation/logger';
import { alertDialog } from '@/platform/alertDialog';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse } from '@/rdx/order/actions';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import {
  finishProviderAvailabilityTransition,
  haltProviderOperationsAsyncAction,
  type ProviderAvailabilityRequest,
  providerAvailabilityStateChangeAction,
  updateProviderAvailabilityAsyncAction,
} from '@/rdx/provider/actions';
import {
  selectIsDarkKitchenMode,
  selectOptimisticAvailabilityStateByProviderId,
  selectPreviousProviderAvailabilityStates,
  selectProviderAvailabilityStateByProviderId,
  selectProviderNameByProviderId,
  selectScheduledStatusToActiveTimestampByProviderId,
} from '@/rdx/provider/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';

export const haltProviderOperationsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(haltProviderOperationsAsyncAction.request),
    switchMap(({ payload }) =>
      toOutcomeAction(
        haltProviderOperationsAsyncAction,
        async () => {
          await apiClient.deliveryProviderClient.deliveryProviderApp.haltOperations(payload);
        },
        'Failed to halt provider operations.',
      ),
    ),
  );

type Change = ReturnType<typeof updateProviderAvailabilityAsyncAction.success>['payload'];

/** After this many polls, the app no longer waits for them to show the change. */
const MAX_POLLS_UNTIL_CONFIRMED = 3;

/** Returns the request for the new status. Staff can choose three of them; only the platform can set the others. */
const findRequest = (request: ProviderAvailabilityRequest, { deliveryProviderClient }: AppApiClient) => {
  const { deliveryProviderApp: api } = deliveryProviderClient;
  const provider = { provider_id: request.providerId };
  const end = {
    // Zero seconds mean that the status has no end.
    provider_status_transition_to_active_after_seconds:
      request.providerStatusTransitionToActiveAfterSeconds || undefined,
  };
  switch (request.requestedAvailabilityState) {
    case 'active':
      return () => api.startWorking2(provider);
    case 'busy':
      return () => api.setBusy({ ...provider, ...end, triggered_action_id: request.triggeredActionId });
    case 'inactive':
      return () =>
        api.setInactive2({
          ...provider,
          ...end,
          provider_app_inactive_reason: request.inactiveReason,
          provider_exit_survey: request.providerExitSurvey,
        });
    default:
      return undefined;
  }
};

const describeChange = (request: ProviderAvailabilityRequest, state: RootState): Change => {
  const { providerId, requestedAvailabilityState } = request;
  const polledState = selectProviderAvailabilityStateByProviderId(state, providerId);
  return {
    providerId,
    optimisticAvailabilityState: requestedAvailabilityState,
    isOnlyScheduleChanged:
      !!request.providerStatusTransitionToActiveAfterSeconds && polledState === requestedAvailabilityState,
    scheduledStatusToActiveTimestamp:
      selectScheduledStatusToActiveTimestampByProviderId(state, providerId) ?? undefined,
  };
};

const showFailure = (providerId: number, state: RootState) => {
  const message = 'Failed to update provider availability state';
  const name = selectProviderNameByProviderId(state, providerId) ?? providerId;
  alertDialog.show(selectIsDarkKitchenMode(state) ? `${message} for ${name}` : message);
};

/** In parallel, because changes of several providers must not cancel each other. */
export const updateProviderAvailabilityEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(updateProviderAvailabilityAsyncAction.request),
    mergeMap(({ payload }) => {
      const state = state$.value;
      const sendRequest = findRequest(payload, apiClient);
      if (!sendRequest) return EMPTY;
      const change = describeChange(payload, state);
      return defer(sendRequest).pipe(
        map((): Action => updateProviderAvailabilityAsyncAction.success(change)),
        catchError((error) => {
          showFailure(payload.providerId, state);
          logger.error('Failed to update provider availability state.', error, 'xhrRes');
          return of(updateProviderAvailabilityAsyncAction.failure({ providerId: payload.providerId, error }));
        }),
        untilStoreCleanup(action$),
      );
    }),
  );

const isConfirmed = (change: Change, poll: AnnouncePollingResponse, state: RootState) => {
  const { providerId } = change;
  if (change.isOnlyScheduleChanged) {
    const timestamp = poll.scheduledStatusToActiveTimestampMap[providerId] ?? undefined;
    return timestamp !== change.scheduledStatusToActiveTimestamp;
  }
  return (
    poll.providerAvailabilityStates[providerId] === selectOptimisticAvailabilityStateByProviderId(state, providerId)
  );
};

/** Waits until the polls show the change, or should have shown it. */
export const confirmProviderAvailabilityEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updateProviderAvailabilityAsyncAction.success),
    mergeMap(({ payload }) => {
      const confirmation$ = action$.pipe(
        actionFilter(announcePollingResponse),
        take(MAX_POLLS_UNTIL_CONFIRMED),
        takeWhile((poll) => !isConfirmed(payload, poll.payload, state$.value)),
        ignoreElements(),
      );
      return concat(confirmation$, of(finishProviderAvailabilityTransition({ providerId: payload.providerId })));
    }),
  );

const findChanges = ({ providerAvailabilityStates }: AnnouncePollingResponse, state: RootState) => {
  const previousStates = selectPreviousProviderAvailabilityStates(state);
  return Object.entries(providerAvailabilityStates).flatMap(([id, newStatus]) => {
    const providerId = Number(id);
    const previousStatus = previousStates[providerId];
    return previousStatus === newStatus ? [] : { providerId, previousStatus, newStatus };
  });
};

export const announceProviderAvailabilityStateChangesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload }) => findChanges(payload, state$.value)),
    filter((changes) => changes.length > 0),
    map((changes) => providerAvailabilityStateChangeAction({ changes })),
  );
