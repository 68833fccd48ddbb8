/*
 * Runs `sessionEpic` with token and logout requests that go to the platform member for the current
 * way of signing in: `tokenAuth`, `phoneAuth` or, for other types, `credentialsAuth`.
 */
import type { TokenRequests } from '@/api/session/SessionDependencies';
import type { AppEpic } from '@/rdx/AppEpic';
import { sessionEpic } from '@/rdx/session/effects';
import { selectSessionType } from '../selectors';
import { requireMember } from './requireMember';

/** `sessionEpic`, with the requests that belong to the way in which the user has signed in. */
export const anySessionEpic: AppEpic = (action$, state$, services) => {
  const { sessionDependencies } = services;
  // Chosen for each call, not once at the start, because the type in the state can change while
  // the epic runs.
  const getPlatform = (): TokenRequests => {
    const type = selectSessionType(state$.value);
    return type === 'token' || type === 'phone'
      ? requireMember(sessionDependencies, `${type}Auth`)
      : sessionDependencies.credentialsAuth;
  };
  const credentialsAuth = {
    ...sessionDependencies.credentialsAuth,
    getAccessToken: (body: { refresh_token: string }) => getPlatform().getAccessToken(body),
    logout: (body: { refresh_token: string }) => getPlatform().logout(body),
  };
  return sessionEpic(action$, state$, { ...services, sessionDependencies: { credentialsAuth } });
};
