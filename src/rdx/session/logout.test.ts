import { config } from '@/config';
import { appLife } from '@/platform/appLife/index.fake';
import { keepAlive } from '@/platform/keepAlive/index.fake';
import { eventFlushCompletedAction } from '@/rdx/analytics/slice';
import { logoutAndRestartAppAction, requestLogout, selectIsLoggingOut } from '@/rdx/transientSession/slice';
import { createTask } from '@/services/tasks/createTask';
import { authenticateAsync, restoreSessionAsync } from './actions';
import { selectIsUserLoggedIn, selectRefreshToken, selectUserId } from './selectors';
import { createPlatform, startSession } from './testing/startSession';

const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const unreachable = () => Promise.reject(new Error('No reply'));

const signIn = async (platform = createPlatform()) => {
  const app = startSession(platform);
  app.store.dispatch(authenticateAsync.request({ username: 'kitchen', password: 'soup' }));
  await settle();
  app.taskService.addTask(createTask('updatePlatformStatus', config));
  app.store.actions.length = 0;
  return app;
};

beforeEach(() => {
  jest.useFakeTimers();
  appLife.reset();
});
afterEach(() => jest.useRealTimers());

test('a logout cleans up after the platform has confirmed it, in this order', async () => {
  const { store, platform, taskService } = await signIn();
  store.dispatch(requestLogout({ shouldResetToken: true }));
  expect(selectIsLoggingOut(store.getState())).toBe(true);
  await settle(100);
  expect(platform.logout).not.toHaveBeenCalled();
  store.dispatch(eventFlushCompletedAction({}));
  await settle();

  expect(platform.logout).toHaveBeenCalledWith({ refresh_token: 'refresh-1' });
  expect(store.actions.map(({ type }) => type)).toEqual([
    '@session/REQUEST_LOGOUT',
    '@analytics/REQUEST_EVENT_FLUSH',
    '@analytics/EVENT_FLUSH_COMPLETED',
    '@auth-session/SESSION_LOGOUT',
    '@auth-session/SESSION_LOGOUT_SUCCESS',
    '@navigation/RESET',
    '@order/STOP_POLLING',
    '@system/CLEANUP_MEMORY_USAGE',
    '@notification/DEAUTHENTICATE_BRAZE',
    '@platformStatus/CLEANUP_PLATFORM_STATUS',
    '@app/WARM_UP_PROVIDER_APP_START',
  ]);
  expect(store.getState().session.credentials).toEqual({ authRequestState: 'unset' });
  expect(selectUserId(store.getState())).toBeUndefined();
  expect([selectIsLoggingOut(store.getState()), keepAlive.isRunning, taskService.getTasks().size]).toEqual([
    false,
    false,
    0,
  ]);
});

test('a logout that fails changes nothing, so that orders keep arriving', async () => {
  const { store, taskService } = await signIn(createPlatform({ logout: unreachable }));
  store.dispatch(requestLogout({ shouldResetToken: true }));
  await settle(2000);
  expect(store.actions.at(-1)?.type).toBe('@auth-session/SESSION_LOGOUT_FAILURE');
  expect([selectIsLoggingOut(store.getState()), selectIsUserLoggedIn(store.getState())]).toEqual([false, true]);
  expect([keepAlive.isRunning, taskService.getTasks().size]).toEqual([true, 1]);
  await settle(60_000);
  expect(appLife.ends).toEqual([]);
});

describe('logout and restart', () => {
  test.each([
    ['of a signed-in user', createPlatform(), 2500],
    ['without the platform', createPlatform({ logout: unreachable }), 2500],
  ])('%s', async (_, platform, restartAfter) => {
    const { store } = await signIn(platform);
    store.dispatch(logoutAndRestartAppAction());
    await settle(restartAfter - 1);
    expect([selectRefreshToken(store.getState()), keepAlive.isRunning, appLife.ends]).toEqual([undefined, false, []]);
    await settle(1);
    expect(appLife.ends).toEqual(['restart']);
    expect(platform.logout).toHaveBeenCalledWith({ refresh_token: 'refresh-1' });
  });

  test('while a session still has to be restored', async () => {
    const { store } = await signIn();
    store.dispatch(restoreSessionAsync.failure(new Error('No reply')));
    store.dispatch(logoutAndRestartAppAction());
    await settle(500);
    expect([selectRefreshToken(store.getState()), appLife.ends]).toEqual([undefined, ['restart']]);
  });

  test('while nobody is signed in', async () => {
    startSession(createPlatform()).store.dispatch(logoutAndRestartAppAction());
    await settle(500);
    expect(appLife.ends).toEqual(['restart']);
  });
});
