import { AppApiClient } from '@/api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { config } from '@/config';
import { fileTransport, logger } from '@/foundation/logger';
import type { LogEntry } from '@/foundation/logger/core';
import { logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import {
  selectAccessToken,
  selectAuthError,
  selectIsUserLoggedIn,
  selectRefreshToken,
  selectUserId,
} from '@/rdx/session/selectors';
import { createSessionServices } from '@/rdx/session/testing/startSession';
import { startStore } from '@/rdx/testing/startStore';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { TokenAuthActions } from './actions';
import { fullSessionEpic } from './effects';
import { fullSessionReducer } from './reducer';
import { selectSessionType } from './selectors';

let sandbox: Sandbox;
const entries: LogEntry[] = [];

beforeAll(async () => {
  sandbox = await startSandbox();
  await fileTransport.configure();
  jest.spyOn(fileTransport, 'handle').mockImplementation((entry) => void entries.push(entry));
});
afterAll(() => sandbox.close());

/** Here the token of the other system has the form "username/password". */
const start = () => {
  const apiClient = new AppApiClient({ apiBaseUrl: sandbox.url });
  const { credentialsAuth } = createCredentialsSessionEpicDependencies(apiClient);
  const getRefreshToken = (proof: unknown) => {
    const [username = '', password = ''] = String(proof).split('/');
    return credentialsAuth.getRefreshToken({ username, password });
  };
  const sessionDependencies = { credentialsAuth, tokenAuth: { ...credentialsAuth, getRefreshToken } };
  const store = startStore(fullSessionEpic, { ...createSessionServices(), sessionDependencies }, undefined, {
    session: fullSessionReducer,
  });
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings: developerSettings });
  return { ...store, ...apiClient.deliveryProviderClient };
};

test('a token of another system signs in, is renewed and signs out; no secret is logged', async () => {
  const { username, password } = sandbox.operator.addAccount();
  const app = start();
  app.dispatch(TokenAuthActions.exchangeTokenAsync.request(`${username}/wrong`));
  await app.until((state) => Boolean(selectAuthError(state)));
  expect(selectAuthError(app.getState())).toMatchObject({ name: 'ServerResponseError' });

  const proof = `${username}/${password}`;
  app.dispatch(TokenAuthActions.exchangeTokenAsync.request(proof));
  await app.until(selectIsUserLoggedIn);
  expect(selectSessionType(app.getState())).toBe('token');
  expect(selectUserId(app.getState())).toEqual(expect.any(Number));
  await expect(app.deliveryProviderApp.getProfileInfo2()).resolves.toBeDefined();

  const refreshToken = selectRefreshToken(app.getState());
  const accessToken = selectAccessToken(app.getState());
  app.dispatch(restoreSessionAsync.request());
  await app.until(({ session }) => session.token?.authRequestState === 'success');
  await expect(app.deliveryProviderApp.getProfileInfo2()).resolves.toBeDefined();

  app.dispatch(logoutAsync.request({ shouldResetToken: true }));
  await app.until((state) => !selectIsUserLoggedIn(state));
  expect(sandbox.operator.readLog({ operation: 'logout' })).toMatchObject([{ code: 0 }]);
  expect(app.getState().session).toMatchObject({ token: { authRequestState: 'unset' }, credentials: {} });

  logger.info('All that happened', app.actions);
  const log = JSON.stringify(entries);
  expect(log).toContain(TokenAuthActions.exchangeTokenAsync.request.type);
  expect([proof, refreshToken, accessToken].filter((secret) => log.includes(String(secret)))).toEqual([]);
});
