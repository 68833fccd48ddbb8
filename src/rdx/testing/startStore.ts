import { type Action, combineReducers, configureStore, type Middleware } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import { Subject, takeUntil } from 'rxjs';
import { shareActions } from '@/foundation/effects/shareActions';
import type { AppEpic } from '@/rdx/AppEpic';
import { allReducers, type RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';

/** Neither a poll nor a timer of one test may run on into the next. */
const testEnded$ = new Subject<void>();
afterEach(() => testEnded$.next());

/**
 * The app's store with the effect handlers under test alone, and a note of every action that passes. `saved` are slices
 * that the last run left, `reducers` stand in for the app's own.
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

  /** Waits until the state is as wanted. */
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
