import type { Action } from '@reduxjs/toolkit';
import type { Epic } from 'redux-observable';
import type { RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';

/** An epic handles side effects. It receives the actions, the state and the app's services, and emits further actions. */
export type AppEpic = Epic<Action, Action, RootState, AppServices>;
