import { switchMap } from 'rxjs';
import type { TokenRequests } from '@/api/session/SessionDependencies';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { sessionEpic } from '@/rdx/session/effects';
import { fetchTokens } from '@/rdx/session/effects/signIn';
import { TokenAuthActions } from '@/rdx/sessionFlows/actions';
import { selectSessionType } from '@/rdx/sessionFlows/selectors';
import { basicEpic } from './basicEpic';
import { phoneEpic } from './phoneEpic';
import { requireMember } from './requireMember';

const { exchangeTokenAsync } = TokenAuthActions;

/** Signs in with a token of another system. */
const tokenEpic: AppEpic = (action$, _, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'tokenAuth');
  return action$.pipe(
    actionFilter(exchangeTokenAsync.request),
    switchMap(({ payload }) =>
      toOutcomeAction(exchangeTokenAsync, () => fetchTokens(platform, platform.getRefreshToken(payload))),
    ),
  );
};

/** The app's own handlers, with the requests that belong to the way in which the user has signed in. */
const anySessionEpic: AppEpic = (action$, state$, services) => {
  const { sessionDependencies } = services;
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

/** Handles all ways to sign in and out. Needs the state of `fullSessionReducer`. */
export const fullSessionEpic = combineEpics(anySessionEpic, phoneEpic, tokenEpic, basicEpic);
