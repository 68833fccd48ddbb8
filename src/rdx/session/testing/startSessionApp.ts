/*
 * Builds a store that runs the session's epics against a scripted platform, for tests.
 * `createPlatform` supplies the platform, and `startSessionApp` returns the store with what a test
 * inspects: the dispatched actions, a spy on `authFailure` and the task service. Importing this
 * module also registers an `afterEach` that stops the epics of the stores started in a test.
 */
import { type Action, configureStore, type Middleware } from '@reduxjs/toolkit';
import { createEpicMiddleware } from 'redux-observable';
import { Subject, takeUntil } from 'rxjs';
import type { CredentialsSessionDependencies } from '@/api/session/types';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { allReducers, type RootState } from '@/rdx/allReducers';
import { sessionEpic } from '@/rdx/session/effects';
import type { SessionSliceState } from '@/rdx/session/types';
import type { AppServices } from '@/services/AppServices';
import { TaskService } from '@/services/tasks/TaskService';

type Platform = CredentialsSessionDependencies['credentialsAuth'];

/** No retry of one test may run on into the next. */
const testEnded$ = new Subject<void>();
afterEach(() => testEnded$.next());

/** A token of account 42. Each is another one, as the platform gives them. */
let tokens = 0;
export const makeAccessToken = () => {
  // The count goes into the encoded payload, so two tokens differ although their other fields are
  // the same.
  tokens += 1;
  return `head.${btoa(JSON.stringify({ data: { provider_id: 42 }, exp: 2_000_000_000, tokens }))}.sign`;
};

export const createPlatform = (script: Partial<Platform> = {}) => ({
  getRefreshToken: jest.fn(script.getRefreshToken ?? (async () => ({ refresh_token: 'refresh-1' }))),
  getAccessToken: jest.fn(script.getAccessToken ?? (async () => ({ access_token: makeAccessToken() }))),
  logout: jest.fn(script.logout ?? (async () => ({}))),
});

/** The store with the session's handlers over a scripted platform; `saved` is the session that the last run left. */
export const startSessionApp = <Script extends Platform>(platform: Script, saved?: SessionSliceState) => {
  const actions: Action[] = [];
  // Stands before the epics in the chain. Actions that epics emit pass through the whole chain, so
  // they are recorded as well.
  const recorder: Middleware = () => (next) => (action) => {
    actions.push(action as Action);
    return next(action);
  };
  const appLog = new AppLogService();
  const authFailure = jest.spyOn(appLog, 'authFailure');
  const taskService = new TaskService();
  // An epic that reads a service other than these three gets undefined, which the cast below keeps
  // from the type checker.
  const services: Partial<AppServices> = {
    appLog,
    taskService,
    sessionDependencies: { credentialsAuth: platform },
  };
  const effects = createEpicMiddleware<Action, Action, RootState, AppServices>({
    dependencies: services as AppServices,
  });
  const store = configureStore({
    reducer: allReducers,
    preloadedState: saved && { session: saved },
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }).concat(recorder, effects),
  });
  // Has to come after `configureStore`, which connects the middleware to the store.
  effects.run((...tools) => sessionEpic(...tools).pipe(takeUntil(testEnded$)));
  return { store, platform, actions, authFailure, taskService };
};
