import { map } from 'rxjs';
import { accessTokenUpdateFailureHook } from '@/api/session/waitForAccessTokenUpdate';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { CredentialsAuthActions, SessionActions } from '../actions';
import { selectSessionType } from '../selectors';

const { updateAccessTokenAsync, logoutAsync, restoreSessionAsync, setSessionType } = SessionActions;

const isOfCredentials = (state: RootState) => selectSessionType(state) === 'credentials';

const unsupported = (state: RootState, operation: string) =>
  new Error(`Session type ${selectSessionType(state)} does not support ${operation} action`);

const logoutEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(logoutAsync.request),
    map(({ payload }) =>
      isOfCredentials(state$.value)
        ? CredentialsAuthActions.logoutAsync.request(payload)
        : logoutAsync.failure(unsupported(state$.value, 'logoutAsync')),
    ),
  );

const updateAccessTokenEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updateAccessTokenAsync.request),
    map(({ payload }) => {
      if (isOfCredentials(state$.value)) return CredentialsAuthActions.updateAccessTokenAsync.request(payload);
      const error = unsupported(state$.value, 'updateAccessTokenAsync');
      accessTokenUpdateFailureHook(error, payload.updateId);
      return updateAccessTokenAsync.failure(error);
    }),
  );

const restoreSessionEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(restoreSessionAsync.request),
    map(() =>
      isOfCredentials(state$.value)
        ? CredentialsAuthActions.restoreSessionAsync.request()
        : restoreSessionAsync.failure(unsupported(state$.value, 'restoreSessionAsync')),
    ),
  );

const setSessionTypeEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(CredentialsAuthActions.authenticateAsync.request),
    map(() => setSessionType({ type: 'credentials' })),
  );

/** Hands what is asked of "the session" to the handlers of the way in which the user signed in. */
export const genericSessionEpic = combineEpics(
  logoutEpic,
  updateAccessTokenEpic,
  restoreSessionEpic,
  setSessionTypeEpic,
);
