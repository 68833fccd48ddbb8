import type { Action } from '@reduxjs/toolkit';
import { delay, ignoreElements, map, merge, mergeMap, type Observable, of, take, takeUntil, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { logoutAndRestartAppAction, requestLogout } from '@/rdx/transientSession/actions';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { authenticateAsync, logoutAsync } from '../actions';
import { selectIsUserLoggedIn, selectRefreshToken } from '../selectors';

const RESTART_DELAY_IN_MS = 500;

const endSession = (state: RootState) => {
  if (selectIsUserLoggedIn(state)) return requestLogout({ shouldResetToken: true });
  // A session that waits for its restore has to end too, or the restart would bring it back.
  return selectRefreshToken(state) ? logoutAsync.request({ shouldResetToken: false }) : logoutAsync.success();
};

/** The restart must come even when the platform cannot be reached; then the session ends on this device only. */
const endLocallyAfterFailure = (action$: Observable<Action>) =>
  action$.pipe(
    actionFilter(logoutAsync.failure),
    take(1),
    takeUntil(action$.pipe(actionFilter(logoutAsync.success))),
    map(() => logoutAsync.request({ shouldResetToken: false })),
  );

const restartAfterLogout = (action$: Observable<Action>) =>
  action$.pipe(
    actionFilter<Action>([logoutAsync.success, authenticateAsync.failure]),
    take(1),
    delay(RESTART_DELAY_IN_MS),
    tap(() => ExitAppUtil.restartApp()),
    ignoreElements(),
  );

/** Signs out, then starts the app anew. Requests run side by side. */
export const logoutAndRestartAppEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(logoutAndRestartAppAction),
    mergeMap(() => merge(restartAfterLogout(action$), endLocallyAfterFailure(action$), of(endSession(state$.value)))),
  );
