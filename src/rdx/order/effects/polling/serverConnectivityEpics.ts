import { isAnyOf } from '@reduxjs/toolkit';
import { EMPTY, filter, map, switchMap, take, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  announcePollingResponse,
  lostPollingConnectionAction,
  restoredPollingConnectionAction,
  startPollingAction,
} from '@/rdx/order/actions';
import { selectIsServerReachableViaPolling } from '@/rdx/order/selectors';
import { logoutAsync } from '@/rdx/session/actions';

/** Tells once that no polling answer has come for too long. Each answer begins the wait anew, and a logout ends it. */
const serverConnectivityLostEpic: AppEpic = (action$, state$, { config }) =>
  action$.pipe(
    filter(isAnyOf(startPollingAction, announcePollingResponse, logoutAsync.success)),
    switchMap((action) => (logoutAsync.success.match(action) ? EMPTY : timer(config.serverConnectivityIntervalInMS))),
    filter(() => selectIsServerReachableViaPolling(state$.value)),
    map(() => lostPollingConnectionAction()),
  );

/** Tells of the answer that ends the silence. */
const setServerConnectivityRestoredEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(lostPollingConnectionAction),
    switchMap(() => action$.pipe(actionFilter(announcePollingResponse), take(1))),
    map(() => restoredPollingConnectionAction()),
  );

export const serverConnectivityEpics = combineEpics(serverConnectivityLostEpic, setServerConnectivityRestoredEpic);
