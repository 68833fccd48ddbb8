import { type Action, combineReducers, configureStore, isAction, type Middleware, Tuple } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import { DevConfig } from './config';
import { combineEpics } from './foundation/effects/combineEpics';
import { shareActions } from './foundation/effects/shareActions';
import { maskSecrets } from './foundation/masking/maskSecrets';
import { allEpics } from './rdx/allEpics';
import { allReducers, type RootState } from './rdx/allReducers';
import { restoreState, saveChanges } from './rdx/savedState/savedState';
import type { AppServices } from './services/AppServices';

const hasReason = (action: object) => 'reason' in action;

const logActions: Middleware = () => (next) => (action) => {
  const start = performance.now();
  const result = next(action);
  const duration = (performance.now() - start).toFixed(1);
  if (!isAction(action)) return result;
  if (hasReason(action)) {
    console.info(action.type, `${duration} ms`, maskSecrets(action));
    return result;
  }
  console.groupCollapsed(action.type, `${duration} ms`);
  console.info(maskSecrets(action));
  console.groupEnd();
  return result;
};

/** For development: logs every action to the console if `DevConfig` enables it. */
const createDebugMiddleware = (): Middleware[] => (DevConfig.useStoreLogger ? [logActions] : []);

/** Creates the store with the saved state of the last run, and starts the epics with the services. */
export const createAppStore = (dependencies: AppServices) => {
  const epicMiddleware = createEpicMiddleware<Action, Action, RootState, AppServices>({ dependencies });
  const middleware: Middleware[] = [...createDebugMiddleware(), epicMiddleware as Middleware];
  const store = configureStore({
    reducer: combineReducers(allReducers),
    preloadedState: restoreState(),
    middleware: () => new Tuple(...middleware),
    // The state contains tokens, which browser extensions must not see.
    devTools: false,
  });
  saveChanges(store);
  epicMiddleware.run((action$, ...tools) => combineEpics(...allEpics)(shareActions(action$), ...tools));
  return { store, dependencies };
};

export type AppRecord = ReturnType<typeof createAppStore>;
