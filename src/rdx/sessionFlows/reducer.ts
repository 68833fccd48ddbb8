import { combineReducers, isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { authenticateAsync, logoutAsync, restoreSessionAsync, updateAccessTokenAsync } from '@/rdx/session/actions';
import { credentialsReducer } from '@/rdx/session/reducers/credentials';
import type { SessionSliceState } from '@/rdx/session/types';
import { createBasicReducer } from './reducers/basic';
import { createGenericSessionReducer } from './reducers/generic';
import { createPhoneReducer } from './reducers/phone';
import { createTokenReducer } from './reducers/token';

const branches = combineReducers({
  credentials: credentialsReducer,
  generic: createGenericSessionReducer(),
  token: createTokenReducer(),
  phone: createPhoneReducer(),
  basic: createBasicReducer(),
});

/** What the app tells of "the session", however its user signed in. */
const isOfActiveSession = isAnyOf(
  ...[authenticateAsync, restoreSessionAsync, updateAccessTokenAsync, logoutAsync].flatMap((operation) =>
    Object.values(operation),
  ),
);

/** Takes the place of the app's own `sessionReducer` where users can sign in in every way. */
export const fullSessionReducer: Reducer<SessionSliceState> = (state, action) => {
  const next = branches(state, action);
  if (!state || !isOfActiveSession(action)) return next;
  const type = next.generic.activeSessionType ?? 'credentials';
  return { ...state, generic: next.generic, [type]: next[type] };
};
