import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import { credentialsReducer } from './reducers/credentials';
import { genericSessionReducer } from './reducers/generic';
import type { SessionSliceState } from './types';

export const sessionReducer: Reducer<SessionSliceState> = combineReducers({
  credentials: credentialsReducer,
  generic: genericSessionReducer,
});
