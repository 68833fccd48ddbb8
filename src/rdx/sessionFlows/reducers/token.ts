import type { Reducer } from '@reduxjs/toolkit';
import { authenticateAsync } from '@/rdx/session/actions';
import { credentialsReducer } from '@/rdx/session/reducers/credentials';
import type { CredentialsSessionState } from '@/rdx/session/types';
import { TokenAuthActions } from '../actions';

const { success, failure } = TokenAuthActions.exchangeTokenAsync;

/** Once the platform has answered, it is as if the user had signed in with user name and password. */
export const createTokenReducer = (): Reducer<CredentialsSessionState> => (state, action) => {
  if (success.match(action)) return credentialsReducer(state, authenticateAsync.success(action.payload));
  if (failure.match(action)) return credentialsReducer(state, authenticateAsync.failure(action.payload));
  return credentialsReducer(state, action);
};
