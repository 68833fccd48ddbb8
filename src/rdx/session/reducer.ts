import { type Action, combineReducers } from '@reduxjs/toolkit';
import { credentialsReducer } from './reducers/credentials';
import { genericSessionReducer } from './reducers/generic';
import { readSavedSession, savedSessionOf } from './reducers/readSavedSession';
import type { SessionSliceState } from './types';

const branches = combineReducers({ credentials: credentialsReducer, generic: genericSessionReducer });

export const sessionReducer = (state: SessionSliceState | undefined, action: Action): SessionSliceState => {
  const saved = savedSessionOf(action);
  return saved === undefined ? branches(state, action) : readSavedSession(saved).session;
};
