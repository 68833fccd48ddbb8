import type { TokenTrade } from '@/api/session/SessionDependencies';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { sessionEpic } from '@/rdx/session/effects';
import { selectSessionType } from '../selectors';
import { basicEpic } from './basicEpic';
import { phoneEpic } from './phoneEpic';
import { requireMember } from './requireMember';
import { tokenEpic } from './tokenEpic';

/** The app's own handlers, which renew and end a session at the platform where its user signed in. */
const anySessionEpic: AppEpic = (action$, state$, services) => {
  const { sessionDependencies } = services;
  const getPlatform = (): TokenTrade => {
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

/** Signing in and out in every way there is. Its state is that of `fullSessionReducer`. */
export const fullSessionEpic = combineEpics(anySessionEpic, phoneEpic, tokenEpic, basicEpic);
