/*
 * Decides whether polling may start, runs the loop and passes its answers on as actions. A
 * suggestion becomes a start action only if the store meets the conditions; the start opens a
 * polling stream, and each answer is turned into an announcement. The announcement in turn
 * triggers the update of the stored polling map, so the comparison inside it still sees the
 * previous poll. A stop action ends only the inner stream, which lets a later start open another.
 */
import { concatMap, map, switchMap, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announcePollingResponse,
  pollingNotPossibleAction,
  startPollingAction,
  startPollingIfPossibleAction,
  stopPollingAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import { selectIsProviderInfoAvailable, selectShardingKey } from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { AppServices } from '@/services/AppServices';
import { makeAnnouncement } from './makeAnnouncement';
import { pollingStream, type TimedPollingResponse } from './pollingStream';

export const startPollingSuggestionEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(startPollingIfPossibleAction),
    map(() => {
      const conditions = {
        isLoggedIn: selectIsUserLoggedIn(state$.value),
        isProviderInfoAvailable: selectIsProviderInfoAvailable(state$.value),
        isShardingKeyAvailable: selectShardingKey(state$.value) !== '',
      };
      // One false flag is enough to refuse: a logged-in user with provider info but no sharding
      // key gets pollingNotPossibleAction, which carries all three flags and so shows which one
      // failed.
      return Object.values(conditions).every(Boolean) ? startPollingAction() : pollingNotPossibleAction({ conditions });
    }),
  );

/**
 * Returns a list so that concatMap can emit one action or none.
 */
const announce = (answer: TimedPollingResponse, state: RootState, { appLog }: AppServices) => {
  try {
    return [announcePollingResponse(makeAnnouncement(answer, state, appLog))];
  } catch (error) {
    // Catching here keeps the loop alive: an error thrown out of concatMap would end the stream,
    // whereas an empty list just skips this answer.
    logger.error('Failed to read a polling answer.', error);
    return [];
  }
};

/** The loop by which orders come in. A new start replaces it, so that there is never more than one. */
export const pollingOrderEpic: AppEpic = (action$, state$, services) =>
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
export const updatePollingMapEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload }) =>
      updatePollingMapFromAnnouncePollingResponse({
        announcePollingResponse: payload,
        pollingMap: payload.current.map,
      }),
    ),
  );
