import type { CredentialsSessionDependencies } from '@/api/session/SessionDependencies';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { flagsService } from '@/foundation/flags';
import { sessionEpic } from '@/rdx/session/effects';
import type { SessionSliceState } from '@/rdx/session/types';
import { startStore } from '@/rdx/testing/startStore';
import { TaskService } from '@/services/tasks/TaskService';

type Platform = CredentialsSessionDependencies['credentialsAuth'];

/** A token of account 42. Each is another one, as the platform gives them. */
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

/** The store with the session's handlers, over a platform whose answers a test decides. */
export const startSession = <Script extends Platform>(platform: Script, saved?: SessionSliceState) => {
  const appLog = new AppLogService();
  const authFailure = jest.spyOn(appLog, 'authFailure');
  const taskService = new TaskService();
  const services = {
    appLog,
    taskService,
    featureFlags: flagsService,
    sessionDependencies: { credentialsAuth: platform },
  };
  const store = startStore(sessionEpic, services, saved && { session: saved });
  return { store, platform, authFailure, taskService };
};
