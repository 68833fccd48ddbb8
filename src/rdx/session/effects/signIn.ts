import type { Action } from '@reduxjs/toolkit';
import { map, switchMap, tap } from 'rxjs';
import type { TokenRequests } from '@/api/session/SessionDependencies';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { tryToSendPushNotificationTokenAction } from '@/rdx/pushNotifications/slice';
import { storeCredentials } from '@/services/credentials/credentialStore';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { authenticateAsync, restoreSessionAsync } from '../actions';

/** Fetches an access token as soon as the request for the refresh token has succeeded. */
export const fetchTokens = async (platform: TokenRequests, refreshTokenRequest: Promise<{ refresh_token: string }>) => {
  const { refresh_token: refreshToken } = await refreshTokenRequest;
  const { access_token: accessToken } = await platform.getAccessToken({ refresh_token: refreshToken });
  return { refreshToken, accessToken };
};

/** Signs in, and saves the login if that succeeded. */
export const signInEpic: AppEpic = (action$, _, { appLog, sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(authenticateAsync.request),
    switchMap(({ payload: login }) =>
      toOutcomeAction(authenticateAsync, () =>
        fetchTokens(credentialsAuth, credentialsAuth.getRefreshToken(login)),
      ).pipe(
        tap((outcome) => {
          if (authenticateAsync.success.match(outcome)) storeCredentials(login);
          if (authenticateAsync.failure.match(outcome)) appLog.authFailure(outcome.payload, login.username);
        }),
      ),
    ),
  );

export const startForegroundServiceOnLoginEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter<Action>([authenticateAsync.success, restoreSessionAsync.success]),
    tap(() => keepAppAliveService.start()),
    map(() => tryToSendPushNotificationTokenAction()),
  );
