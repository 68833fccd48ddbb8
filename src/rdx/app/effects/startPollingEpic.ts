import { combineLatest, map, switchMap, take } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { startPollingIfPossibleAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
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
