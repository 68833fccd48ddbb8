import { combineReducers, type Reducer } from '@reduxjs/toolkit';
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

/** Takes the place of the app's own `sessionReducer` where users can sign in in every way. */
export const fullSessionReducer: Reducer<SessionSliceState> = (state, action) => branches(state, action);
