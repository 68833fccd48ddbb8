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

/** Reports once that no poll has succeeded for too long. Each polling response restarts the timer, a logout stops it. */
const serverConnectivityLostEpic: AppEpic = (action$, state$, { config }) =>
  action$.pipe(
    filter(isAnyOf(startPollingAction, announcePollingResponse, logoutAsync.success)),
    switchMap((action) => (logoutAsync.success.match(action) ? EMPTY : timer(config.serverConnectivityIntervalInMS))),
    filter(() => selectIsServerReachableViaPolling(state$.value)),
    map(() => lostPollingConnectionAction()),
  );

const setServerConnectivityRestoredEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(lostPollingConnectionAction),
    switchMap(() => action$.pipe(actionFilter(announcePollingResponse), take(1))),
    map(() => restoredPollingConnectionAction()),
  );

export const serverConnectivityEpics = combineEpics(serverConnectivityLostEpic, setServerConnectivityRestoredEpic);
