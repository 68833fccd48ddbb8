import type { CredentialsSessionDependencies } from '@/api/session/SessionDependencies';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { flagsService } from '@/foundation/flags';
import { sessionEpic } from '@/rdx/session/effects';
import type { SessionSliceState } from '@/rdx/session/types';
import { startStore } from '@/rdx/testing/startStore';
import { TaskService } from '@/services/tasks/TaskService';

type Platform = CredentialsSessionDependencies['credentialsAuth'];

/** Creates an access token of account 42. As on the platform, each token is different. */
let tokens = 0;
export const makeAccessToken = () => {
  tokens += 1;
  return `head.${btoa(JSON.stringify({ data: { provider_id: 42 }, exp: 2_000_000_000, tokens }))}.sign`;
};

export const createPlatform = (script: Partial<Platform> = {}) => ({
  getRefreshToken: jest.fn(script.getRefreshToken ?? (async () => ({ refresh_token: 'refresh-1' }))),
  getAccessToken: jest.fn(script.getAccessToken ?? (async () => ({ access_token: makeAccessToken() }))),
  logout: jest.fn(script.logout ?? (async () => ({}))),
});

/** The services that the session's epics need besides the platform. */
export const createSessionServices = () => ({
  appLog: new AppLogService(),
  taskService: new TaskService(),
  featureFlags: flagsService,
});

/** Starts a store with the session's epics and a fake platform. */
export const startSession = <Script extends Platform>(platform: Script, saved?: SessionSliceState) => {
  const services = createSessionServices();
  const authFailure = jest.spyOn(services.appLog, 'authFailure');
  const dependencies = { ...services, sessionDependencies: { credentialsAuth: platform } };
  const store = startStore(sessionEpic, dependencies, saved && { session: saved });
  return { store, platform, authFailure, taskService: services.taskService };
};
