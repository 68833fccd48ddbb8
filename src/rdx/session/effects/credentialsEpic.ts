/*
 * Turns a sign-in request with user name and password into a refresh token and then an access
 * token, and gives createCommonEpics what it needs to log out, renew and restore such a session.
 * Both parts talk to the same credentialsAuth service.
 */
import { switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { CredentialsAuthActions } from '../actions';
import { createCommonEpics, fetchTokens } from './createCommonEpics';

const { authenticateAsync, logoutAsync } = CredentialsAuthActions;

/** Newest wins. */
const credentialsAuthEpic: AppEpic = (action$, _, { sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(authenticateAsync.request),
    switchMap(({ payload }) =>
      settleRequest(authenticateAsync, () => fetchTokens(credentialsAuth, credentialsAuth.getRefreshToken(payload))),
    ),
  );

/** Carries out what is asked of a session that began with user name and password. */
export const credentialsEpic = combineEpics(
  credentialsAuthEpic,
  createCommonEpics({
    actions: CredentialsAuthActions,
    ends: [authenticateAsync.success, authenticateAsync.failure, logoutAsync.success],
    // Evaluated anew at each token check, so a renewal whose refresh token was replaced or removed
    // meanwhile fails instead of delivering its access token.
    getBranch: ({ credentials }) => credentials,
    getPlatform: ({ credentialsAuth }) => credentialsAuth,
  }),
);
