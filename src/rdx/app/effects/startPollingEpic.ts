import { combineLatest, distinctUntilChanged, EMPTY, filter, map, switchMap, take, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { startPollingAction, startPollingIfPossibleAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectProviderIds } from '@/rdx/provider/selectors/infos';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { fetchFeatureFlagsAuthAsyncAction } from '../actions';

/**
 * Every profile brings a request for the provider infos and one for the signed-in flags; once both were answered, for
 * better or worse, polling is tried. Only the answers after the newest profile count, so that one that got lost cannot
 * hold back the next sign-in.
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

const LONGEST_WAIT_MS = 5000;

/** Whatever fails or hangs after a start or a sign-in: then orders wait for nothing but the providers' ids. */
export const startPollingInTimeEpic: AppEpic = (_, state$) =>
  state$.pipe(
    map(selectIsUserLoggedIn),
    distinctUntilChanged(),
    switchMap((isLoggedIn) => (isLoggedIn ? timer(LONGEST_WAIT_MS).pipe(switchMap(() => state$)) : EMPTY)),
    filter((state) => !state.order.isPolling && Boolean(selectProviderIds(state)?.length)),
    map(() => startPollingAction()),
  );
