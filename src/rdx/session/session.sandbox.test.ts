import { AppApiClient } from '@/api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { config } from '@/config';
import { fileTransport } from '@/foundation/logger';
import type { LogEntry } from '@/foundation/logger/core';
import type { RootState } from '@/rdx/allReducers';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { authenticateAsync, restoreSessionAsync } from './actions';
import { selectAccessToken, selectAuthRequestState, selectIsUserLoggedIn, selectRefreshToken } from './selectors';
import { startSessionApp } from './testing/startSessionApp';
import type { SessionSliceState } from './types';

let sandbox: Sandbox;
let secondsBehind = 0;
const entries: LogEntry[] = [];

beforeAll(async () => {
  sandbox = await startSandbox({ clock: { now: () => Date.now() - secondsBehind * 1000 } });
  jest.spyOn(fileTransport, 'handle').mockImplementation((entry) => void entries.push(entry));
});
afterAll(() => sandbox.close());

const start = (saved?: SessionSliceState) => {
  const apiClient = new AppApiClient({ apiBaseUrl: sandbox.url });
  const { store, actions } = startSessionApp(
    createCredentialsSessionEpicDependencies(apiClient).credentialsAuth,
    saved,
  );
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings: developerSettings });
  const until = (isReached: (state: RootState) => boolean) =>
    new Promise<void>((resolve) => {
      const check = () => {
        if (isReached(store.getState())) resolve();
      };
      store.subscribe(check);
      check();
    });
  return { store, actions, until, ...apiClient.deliveryProviderClient };
};

test('a session lasts over a restart and a renewal until the platform ends it, and no token gets into the log', async () => {
  const { username, password } = sandbox.operator.addAccount();
  const first = start();
  first.store.dispatch(authenticateAsync.request({ username, password }));
  await first.until(selectIsUserLoggedIn);

  // The restored session gets a token that is about to end.
  secondsBehind = 3595;
  const app = start(JSON.parse(JSON.stringify(first.store.getState().session)));
  app.store.dispatch(restoreSessionAsync.request());
  await app.until((state) => selectAuthRequestState(state) === 'success');
  secondsBehind = 0;

  const before = sandbox.operator.readLog().length;
  await Promise.all(Array.from({ length: 10 }, () => app.deliveryProviderApp.getProfileInfo2()));
  const calls = sandbox.operator.readLog().slice(before);
  expect(calls.filter(({ operation }) => operation === 'deliveryGetAccessToken')).toHaveLength(1);
  expect(calls.filter(({ operation, code }) => operation === 'getProfileInfo2' && code === 0)).toHaveLength(10);
  const tokens = [first, app].flatMap(({ store }) =>
    [selectRefreshToken, selectAccessToken].map((select) => select(store.getState())),
  );

  sandbox.operator.endSessions({ username });
  await expect(app.deliveryProviderApp.getProfileInfo2()).rejects.toThrow('NOT_AUTHORIZED');
  await app.until((state) => !selectRefreshToken(state));
  expect(selectIsUserLoggedIn(app.store.getState())).toBe(false);
  // The next request finds no session any more, and takes staff to the login screen.
  await expect(app.deliveryProviderApp.getProfileInfo2()).rejects.toThrow('NOT_AUTHORIZED');
  await app.until((state) => selectAuthRequestState(state) === 'unset');
  expect(app.actions.map(({ type }) => type)).toContain('@navigation/RESET');

  expect(entries.filter(({ tag }) => tag === 'xhrReq').length).toBeGreaterThan(10);
  expect(tokens.filter((token) => JSON.stringify(entries).includes(String(token)))).toEqual([]);
});
