import { combineReducers, isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { authenticateAsync, logoutAsync, restoreSessionAsync, updateAccessTokenAsync } from '@/rdx/session/actions';
import { credentialsReducer } from '@/rdx/session/reducer';
import type { CredentialsSessionState, SessionSliceState } from '@/rdx/session/types';
import { TokenAuthActions } from './actions';
import { createBasicReducer } from './reducers/basic';
import { createGenericSessionReducer } from './reducers/generic';
import { createPhoneReducer } from './reducers/phone';

const { success, failure } = TokenAuthActions.exchangeTokenAsync;

/** After the response, the state is the same as after a sign-in with user name and password. */
const createTokenReducer = (): Reducer<CredentialsSessionState> => (state, action) => {
  if (success.match(action)) return credentialsReducer(state, authenticateAsync.success(action.payload));
  if (failure.match(action)) return credentialsReducer(state, authenticateAsync.failure(action.payload));
  return credentialsReducer(state, action);
};

const branches = combineReducers({
  credentials: credentialsReducer,
  generic: createGenericSessionReducer(),
  token: createTokenReducer(),
  phone: createPhoneReducer(),
  basic: createBasicReducer(),
});

/** Actions that concern the current session, whatever the way in which the user has signed in. */
const isOfActiveSession = isAnyOf(
  ...[authenticateAsync, restoreSessionAsync, updateAccessTokenAsync, logoutAsync].flatMap((operation) =>
    Object.values(operation),
  ),
);

/** Replaces the app's own `sessionReducer` where users can sign in in all ways. */
export const fullSessionReducer: Reducer<SessionSliceState> = (state, action) => {
  const next = branches(state, action);
  if (!state || !isOfActiveSession(action)) return next;
  const type = next.generic.activeSessionType ?? 'credentials';
  return { ...state, generic: next.generic, [type]: next[type] };
};
