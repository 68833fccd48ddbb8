import { type Action, combineReducers, configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import { type PersistConfig, persistReducer, persistStore } from 'redux-persist';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { shareActions } from '@/foundation/effects/shareActions';
import { mmkvStorage } from '@/foundation/storage';
import { allEpics } from '@/rdx/allEpics';
import { allReducers, persistedSlices, type RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';
import { createDebugMiddleware } from './createDebugMiddleware';
import { getStoredState, STATE_VERSION } from './getStoredState';

const persistence: PersistConfig<RootState> = {
  key: 'root',
  version: STATE_VERSION,
  storage: mmkvStorage,
  whitelist: [...persistedSlices],
  getStoredState,
  // The store answers at once, so there is nothing to give up on.
  timeout: 0,
};

/** Builds the store around the services and starts its effect handlers; restoring the kept slices begins at once. */
export const createAppStore = (dependencies: AppServices) => {
  const epicMiddleware = createEpicMiddleware<Action, Action, RootState, AppServices>({ dependencies });
  const middleware: Middleware[] = [...createDebugMiddleware(), epicMiddleware as Middleware];
  const store = configureStore({
    reducer: persistReducer(persistence, combineReducers(allReducers)),
    middleware: () => new Tuple(...middleware),
    // The state holds tokens, which browser extensions need not see.
    devTools: false,
  });
  const persistor = persistStore(store);
  epicMiddleware.run((action$, ...tools) => combineEpics(...allEpics)(shareActions(action$), ...tools));
  return { store, dependencies, persistor };
};

export type AppRecord = ReturnType<typeof createAppStore>;
