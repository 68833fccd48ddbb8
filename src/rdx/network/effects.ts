import type { Action } from '@reduxjs/toolkit';
import { concatMap, from, ignoreElements, Observable, switchMap, tap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { networkState } from '@/platform/network';
import type { Connectivity } from '@/platform/network/contract';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import {
  internetRestored,
  internetStateChangedAction,
  selectInternetLostTimestamp,
  selectIsInternetConnected,
} from './slice';

const connectivity$ = new Observable<Connectivity>((reports) =>
  networkState.subscribe((isConnected) => reports.next(isConnected)),
);

const announce = (state: RootState, isConnected: Connectivity): Action[] => {
  if (isConnected === selectIsInternetConnected(state)) return [];
  const lostTimestamp = selectInternetLostTimestamp(state);
  const change = internetStateChangedAction(isConnected);
  if (!isConnected || lostTimestamp === null) return [change];
  return [change, internetRestored((TarvAdjustedDate.now() - lostTimestamp) / 1000)];
};

/** Follows the device's connection after the first warm-up. Each later warm-up replaces the listener. */
export const networkStateEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    switchMap(() => connectivity$),
    concatMap((isConnected) => from(announce(state$.value, isConnected))),
  );

export const networkLogOfflineTimeEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    actionFilter(internetRestored),
    tap(({ payload }) => appLog.wasOfflineForSeconds(payload)),
    ignoreElements(),
  );

export const networkEpic = combineEpics(networkStateEpic, networkLogOfflineTimeEpic);
