import { combineReducers } from '@reduxjs/toolkit';
import { credentialsReducer } from './reducers/credentials';
import { genericSessionReducer } from './reducers/generic';

export const sessionReducer = combineReducers({ credentials: credentialsReducer, generic: genericSessionReducer });
