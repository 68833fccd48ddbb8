import { combineLatest, distinctUntilChanged, EMPTY, filter, map, switchMap, take, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { startPollingAction, startPollingIfPossibleAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectProviderIds } from '@/rdx/provider/selectors/infos';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { fetchFeatureFlagsAuthAsyncAction } from '../actions';

/**
 * Each loaded profile triggers requests for the provider infos and for the signed-in flags. Polling starts once both have
 * succeeded or failed. Only responses after the latest profile count, so that a lost one can't block the next sign-in.
 */
export const startPollingEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(getProviderProfileAsyncAction.success),
    switchMap(() =>
      combineLatest([
        action$.pipe(actionFilter([getProviderInfosAsyncAction.success, getProviderInfosAsyncAction.failure]), take(1)),
        action$.pipe(
          actionFilter([fetchFeatureFlagsAuthAsyncAction.success, fetchFeatureFlagsAuthAsyncAction.failure]),
          take(1),
        ),
      ]),
    ),
    map(() => startPollingIfPossibleAction()),
  );

const MAX_DELAY_MS = 5000;

/**
 * Starts polling after this time at the latest, whatever has failed or hangs after a start or a sign-in. Only the ids of
 * the providers are needed.
 */
export const startPollingInTimeEpic: AppEpic = (_, state$) =>
  state$.pipe(
    map(selectIsUserLoggedIn),
    distinctUntilChanged(),
    switchMap((isLoggedIn) => (isLoggedIn ? timer(MAX_DELAY_MS).pipe(switchMap(() => state$)) : EMPTY)),
    filter((state) => !state.order.isPolling && Boolean(selectProviderIds(state)?.length)),
    map(() => startPollingAction()),
  );
