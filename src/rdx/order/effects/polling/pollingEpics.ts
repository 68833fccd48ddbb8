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
      // What runs by the providers that the session remembers may begin anew, too.
      if (state$.value.order.isPolling) return startPollingAction();
      const conditions = {
        isLoggedIn: selectIsUserLoggedIn(state$.value),
        isProviderInfoAvailable: selectIsProviderInfoAvailable(state$.value),
        // A profile that lacks its city must not keep the kitchen from its orders: the platform finds them without the key.
        isShardingKeyAvailable: selectShardingKey(state$.value) !== '' || selectIsProviderProfileFetched(state$.value),
      };
      return Object.values(conditions).every(Boolean) ? startPollingAction() : pollingNotPossibleAction({ conditions });
    }),
  );

/**
 * A session that was away when polling should have begun starts it when it comes back. After a lost connection the loop
 * begins anew: a poll caught on the dead line would hold new orders back for up to a minute.
 */
const resumePollingEpic: AppEpic = (action$, state$) =>
  merge(
    action$.pipe(
      actionFilter<Action>([restoreSessionAsync.success, updateAccessTokenAsync.success]),
      filter(() => !state$.value.order.isPolling),
    ),
    action$.pipe(actionFilter(internetRestored)),
  ).pipe(map(() => startPollingIfPossibleAction()));

const announce = (answer: TimedPollingResponse, state: RootState, { appLog }: AppServices) => {
  try {
    return [announcePollingResponse(makeAnnouncement(answer, state, appLog))];
  } catch (error) {
    logger.error('Failed to read a polling answer.', error);
    return [];
  }
};

/** The loop by which orders come in. A new start replaces it, so that there is never more than one. */
const pollingOrderEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(startPollingAction),
    switchMap(() =>
      pollingStream(state$, services).pipe(
        concatMap((answer) => announce(answer, state$.value, services)),
        takeUntil(action$.pipe(actionFilter(stopPollingAction))),
      ),
    ),
  );

/** Every answer counts, also one that lists nothing any more: the last order leaves too. */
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
