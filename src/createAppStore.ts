import { type Action, combineReducers, configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { shareActions } from '@/foundation/effects/shareActions';
import { allEpics } from '@/rdx/allEpics';
import { allReducers, type RootState } from '@/rdx/allReducers';
import { restoreState, saveChanges } from '@/rdx/savedState/savedState';
import type { AppServices } from '@/services/AppServices';
import { createDebugMiddleware } from './createDebugMiddleware';

/** Builds the store around the services, with what the last run saved, and starts its effect handlers. */
export const createAppStore = (dependencies: AppServices) => {
  const epicMiddleware = createEpicMiddleware<Action, Action, RootState, AppServices>({ dependencies });
  const middleware: Middleware[] = [...createDebugMiddleware(), epicMiddleware as Middleware];
  const store = configureStore({
    reducer: combineReducers(allReducers),
    preloadedState: restoreState(),
    middleware: () => new Tuple(...middleware),
    // The state holds tokens, which browser extensions need not see.
    devTools: false,
  });
  saveChanges(store);
  epicMiddleware.run((action$, ...tools) => combineEpics(...allEpics)(shareActions(action$), ...tools));
  return { store, dependencies };
};

export type AppRecord = ReturnType<typeof createAppStore>;
