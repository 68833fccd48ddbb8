/*
 * Routes requests made to the session in general to the action group of the current sign-in
 * method, and notes that method as soon as a sign-in is requested. The state links the two:
 * setSessionType announces the type, and the dispatching epics look it up for each request. A
 * forwarded request gets its outcome from the epics that handle its group; one without a group is
 * answered here with a failure.
 */
import { map } from 'rxjs';
import { accessTokenUpdateFailureHook } from '@/api/session/waitForAccessTokenUpdate';
import { actionFilter, type Creator } from '@/foundation/effects/actionFilter';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { type CommonActions, CredentialsAuthActions, SessionActions } from '../actions';
import { selectSessionType } from '../selectors';
import type { SessionType } from '../types';

const { updateAccessTokenAsync, logoutAsync, restoreSessionAsync, setSessionType } = SessionActions;

/** Notes how the user signs in. */
export const createSessionTypeEpic =
  (type: SessionType, signIns: readonly Creator[]): AppEpic =>
  (action$) =>
    action$.pipe(
      actionFilter(signIns),
      map(() => setSessionType({ type })),
    );

/** Hands what is asked of "the session" to the handlers of the way in which the user signed in. */
export const createDispatchEpic = (groups: Partial<Record<SessionType, CommonActions>>): AppEpic => {
  // Takes the state at the time of the request, because a sign-in can change the type while the
  // epics run. Gives nothing if no type is set or `groups` has no entry for it.
  const findGroup = (state: RootState) => {
    const type = selectSessionType(state);
    return type && groups[type];
  };

  // If selectSessionType returns undefined, a logout fails with "Session type undefined does not
  // support logoutAsync action".
  const unsupported = (state: RootState, operation: keyof CommonActions) =>
    new Error(`Session type ${selectSessionType(state)} does not support ${operation} action`);

  // The payload passes through unchanged, so `shouldResetToken` still decides whether the platform
  // is told. The failure is built only when no group was found.
  const logoutEpic: AppEpic = (action$, state$) =>
    action$.pipe(
      actionFilter(logoutAsync.request),
      map(
        ({ payload }) =>
          findGroup(state$.value)?.logoutAsync.request(payload) ??
          logoutAsync.failure(unsupported(state$.value, 'logoutAsync')),
      ),
    );

  const updateAccessTokenEpic: AppEpic = (action$, state$) =>
    action$.pipe(
      actionFilter(updateAccessTokenAsync.request),
      map(({ payload }) => {
        const group = findGroup(state$.value);
        if (group) return group.updateAccessTokenAsync.request(payload);
        const error = unsupported(state$.value, 'updateAccessTokenAsync');
        // A forwarded update reports its result through the hooks in createCommonEpics. Nothing is
        // forwarded here, so the error has to be reported under the same `updateId` before the
        // failure action goes out.
        accessTokenUpdateFailureHook(error, payload.updateId);
        return updateAccessTokenAsync.failure(error);
      }),
    );

  const restoreSessionEpic: AppEpic = (action$, state$) =>
    action$.pipe(
      actionFilter(restoreSessionAsync.request),
      map(
        () =>
          findGroup(state$.value)?.restoreSessionAsync.request() ??
          restoreSessionAsync.failure(unsupported(state$.value, 'restoreSessionAsync')),
      ),
    );

  return combineEpics(logoutEpic, updateAccessTokenEpic, restoreSessionEpic);
};

/** This app knows one way to sign in. */
export const genericSessionEpic = combineEpics(
  createDispatchEpic({ credentials: CredentialsAuthActions }),
  createSessionTypeEpic('credentials', [CredentialsAuthActions.authenticateAsync.request]),
);
