import { act, fireEvent, screen } from '@testing-library/react-native';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { orientation } from '@/platform/orientation/index.fake';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { resetNavigationAction } from '@/rdx/navigation/slice';
import { selectAppContentOrientation } from '@/rdx/orientation/slice';
import { closeAppAction, uiMountedAction } from '@/rdx/system/slice';
import { notifyTouchStartAction } from '@/rdx/tracing/slice';
import { setAuthStateAction } from '@/rdx/transientSession/slice';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { renderInApp } from '../testing/renderInApp';
import { AppContainer } from './AppContainer';

const start = (flags: object = {}) => {
  const { store, unmount } = renderInApp(<AppContainer />, (dispatch) => dispatch(setFlagsAction(flags)));
  const set = (changes: object) => act(() => void store.dispatch(setFlagsAction(changes)));
  return { store, unmount, set, actions: store.actions.splice(0).slice(1) };
};

test('the app is brought up in this order, behind a spinner', async () => {
  const { actions, store } = start();
  expect(actions.slice(0, 2)).toEqual([
    uiMountedAction(true),
    warmUpProviderAppAsyncAction.request(expect.any(Number)),
  ]);
  expect(screen.getByTestId('rootSpinner')).toBeTruthy();
  await act(async () => store.dispatch(warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket: false })));
  expect(screen.queryByTestId('rootSpinner')).toBeNull();
});

test('a start that takes long can be begun anew, and without developer settings that may be the cause', async () => {
  jest.useFakeTimers();
  const { getStateInUse } = developerSettings;
  const inUse = jest.spyOn(developerSettings, 'getStateInUse');
  inUse.mockReturnValue({ ...getStateInUse(), isEnabled: true });
  const { unmount } = start();
  expect(screen.queryByText('Restart the app')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(screen.getByText('Restart the app')).toBeTruthy();
  expect(screen.getByText('Reset developer settings')).toBeTruthy();
  unmount();
  inUse.mockRestore();
  jest.useRealTimers();
});

test.each([
  ['closes the app', true, []],
  ['leaves it alone when the platform wants that', false, []],
  ['goes by the platform, also when it changes its mind', false, [true]],
  ['goes by the platform, back and forth', true, [false]],
])('a swipe %s', (_, atStart, later) => {
  const { store, unmount, set } = start({ enable_kill_on_swipe: atStart });
  for (const enable_kill_on_swipe of later) set({ enable_kill_on_swipe });
  store.actions.length = 0;
  unmount();
  const isClosed = later.at(-1) ?? atStart;
  expect(store.actions).toEqual([uiMountedAction(false), ...(isClosed ? [closeAppAction({ isKilled: true })] : [])]);
});

test('touches are told of only while the platform wants to know', () => {
  const { store, set } = start();
  const touch = () => fireEvent(screen.getByTestId('rootSpinner'), 'startShouldSetResponderCapture');
  touch();
  set({ enable_touch_tracing: true });
  touch();
  expect(store.actions.filter(notifyTouchStartAction.match)).toHaveLength(1);
});

test('a turned tablet changes the layout, and leads signed-in staff back to their orders', () => {
  const { store } = start();
  const turn = (held: 'portrait' | 'landscape') => act(() => orientation.turnTo(held));
  turn('portrait');
  expect(selectAppContentOrientation(store.getState())).toBe('portrait');
  expect(store.actions.filter(resetNavigationAction.match)).toEqual([]);
  act(() => void store.dispatch(setAuthStateAction('ready')));
  turn('landscape');
  expect(selectAppContentOrientation(store.getState())).toBe('landscape');
  expect(store.actions.at(-1)).toEqual(
    resetNavigationAction({ appRoute: 'OrderManagementStack', params: { screen: 'OrderManagementOrderList' } }),
  );
});

// The last test: a process that restarts does so for good.
test('a restart takes the app down without closing it', async () => {
  const { store, unmount } = start();
  await ExitAppUtil.restartApp();
  store.actions.length = 0;
  unmount();
  expect(store.actions).toEqual([uiMountedAction(false)]);
});
