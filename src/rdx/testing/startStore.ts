import { type Action, combineReducers, configureStore, type Middleware } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import { Subject, takeUntil } from 'rxjs';
import { shareActions } from '@/foundation/effects/shareActions';
import type { AppEpic } from '@/rdx/AppEpic';
import { allReducers, type RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';

/** Ends the polls and timers of a test before the next one. */
const testEnded$ = new Subject<void>();
afterEach(() => testEnded$.next());

/**
 * Starts the app's store with only this epic, and records all actions. `saved` contains the slices that are left from the last
 * run; `reducers` replace those of the app.
 */
export const startStore = (
  epic: AppEpic,
  services: Partial<AppServices> = {},
  saved?: Partial<RootState>,
  reducers: Partial<typeof allReducers> = {},
) => {
  const actions: Action[] = [];
  const recorder: Middleware<object, RootState> = () => (next) => (action) => {
    actions.push(action as Action);
    return next(action);
  };
  const effects = createEpicMiddleware<Action, Action, RootState, AppServices>({
    dependencies: services as AppServices,
  });
  const store = configureStore({
    reducer: combineReducers({ ...allReducers, ...reducers }),
    preloadedState: saved,
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }).concat(recorder, effects),
  });
  effects.run((action$, ...tools) => epic(shareActions(action$), ...tools).pipe(takeUntil(testEnded$)));

  /** Resolves once the condition is true. */
  const until = (isReached: (state: RootState) => boolean) =>
    new Promise<void>((resolve) => {
      const check = () => {
        if (!isReached(store.getState())) return;
        unsubscribe();
        resolve();
      };
      const unsubscribe = store.subscribe(check);
      check();
    });

  return { ...store, actions, until };
};
