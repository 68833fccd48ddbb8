import type { Action } from '@reduxjs/toolkit';
import { concatMap, filter, map, merge, switchMap, takeUntil } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { internetRestored } from '@/rdx/network/slice';
import {
  announcePollingResponse,
  pollingNotPossibleAction,
  startPollingAction,
  startPollingIfPossibleAction,
  stopPollingAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import {
  selectIsProviderInfoAvailable,
  selectIsProviderProfileFetched,
  selectShardingKey,
} from '@/rdx/provider/selectors';
import { restoreSessionAsync, updateAccessTokenAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { AppServices } from '@/services/AppServices';
import { makeAnnouncement } from './makeAnnouncement';
import { pollingStream, type TimedPollingResponse } from './pollingStream';

const startPollingSuggestionEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(startPollingIfPossibleAction),
    map(() => {
      // It may already run with the providers that were saved with the session. A restart then needs no further conditions.
      if (state$.value.order.isPolling) return startPollingAction();
      const conditions = {
        isLoggedIn: selectIsUserLoggedIn(state$.value),
        isProviderInfoAvailable: selectIsProviderInfoAvailable(state$.value),
        // The city may be missing from the profile. Orders arrive without it, too, so don't wait for it then.
        isShardingKeyAvailable: selectShardingKey(state$.value) !== '' || selectIsProviderProfileFetched(state$.value),
      };
      return Object.values(conditions).every(Boolean) ? startPollingAction() : pollingNotPossibleAction({ conditions });
    }),
  );

/**
 * Starts polling once the session is restored, if it was missing when polling should have started. Also restarts it when the
 * connection is back: a poll that hangs on the old connection would delay new orders by up to a minute.
 */
const resumePollingEpic: AppEpic = (action$, state$) =>
  merge(
    action$.pipe(
      actionFilter<Action>([restoreSessionAsync.success, updateAccessTokenAsync.success]),
      filter(() => !state$.value.order.isPolling),
    ),
    action$.pipe(actionFilter(internetRestored)),
  ).pipe(map(() => startPollingIfPossibleAction()));

const announce = (response: TimedPollingResponse, state: RootState, { appLog }: AppServices) => {
  try {
    return [announcePollingResponse(makeAnnouncement(response, state, appLog))];
  } catch (error) {
    logger.error('Failed to read a polling answer.', error);
    return [];
  }
};

/** Each start cancels the previous loop, so there is never more than one. */
const pollingOrderEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(startPollingAction),
    switchMap(() =>
      pollingStream(state$, services).pipe(
        concatMap((response) => announce(response, state$.value, services)),
        takeUntil(action$.pipe(actionFilter(stopPollingAction))),
      ),
    ),
  );

/** Also for responses without orders: otherwise the last order would never be removed. */
const updatePollingMapEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload }) =>
      updatePollingMapFromAnnouncePollingResponse({
        announcePollingResponse: payload,
        pollingMap: payload.current.map,
      }),
    ),
  );

export const orderPollingEpics = combineEpics(
  updatePollingMapEpic,
  startPollingSuggestionEpic,
  resumePollingEpic,
  pollingOrderEpic,
);
