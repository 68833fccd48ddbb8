import { type Action, configureStore, type Middleware } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import type { AppEpic } from '@/rdx/AppEpic';
import { allReducers, type RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';

/** The app's store with the effect handlers under test alone, and a note of every action that passes. */
export const startStore = (epic: AppEpic, services: Partial<AppServices> = {}) => {
  const actions: Action[] = [];
  const recorder: Middleware<object, RootState> = () => (next) => (action) => {
    actions.push(action as Action);
    return next(action);
  };
  const effects = createEpicMiddleware<Action, Action, RootState, AppServices>({
    dependencies: services as AppServices,
  });
  const store = configureStore({
    reducer: allReducers,
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }).concat(recorder, effects),
  });
  effects.run(epic);
  return { ...store, actions };
};
