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

test('the app starts with these actions, and shows a spinner until it is ready', async () => {
  const { actions, store } = start();
  expect(actions.slice(0, 2)).toEqual([
    uiMountedAction(true),
    warmUpProviderAppAsyncAction.request(expect.any(Number)),
  ]);
  expect(screen.getByTestId('rootSpinner')).toBeTruthy();
  await act(async () => store.dispatch(warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket: false })));
  expect(screen.queryByTestId('rootSpinner')).toBeNull();
});

test('if the start takes long, staff can restart the app and reset the developer settings', async () => {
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
  ['keeps the app running if the flag is off', false, []],
  ['closes the app if the flag was turned on later', false, [true]],
  ['keeps the app running if the flag was turned off later', true, [false]],
])('a swipe %s', (_, atStart, later) => {
  const { store, unmount, set } = start({ enable_kill_on_swipe: atStart });
  for (const enable_kill_on_swipe of later) set({ enable_kill_on_swipe });
  store.actions.length = 0;
  unmount();
  const isClosed = later.at(-1) ?? atStart;
  expect(store.actions).toEqual([uiMountedAction(false), ...(isClosed ? [closeAppAction({ isKilled: true })] : [])]);
});

test('touches are only traced while the flag is on', () => {
  const { store, set } = start();
  const touch = () => fireEvent(screen.getByTestId('rootSpinner'), 'startShouldSetResponderCapture');
  touch();
  set({ enable_touch_tracing: true });
  touch();
  expect(store.actions.filter(notifyTouchStartAction.match)).toHaveLength(1);
});

test('rotating the tablet changes the layout, and returns signed-in staff to the order list', () => {
  const { store } = start();
  const rotate = (held: 'portrait' | 'landscape') => act(() => orientation.turnTo(held));
  rotate('portrait');
  expect(selectAppContentOrientation(store.getState())).toBe('portrait');
  expect(store.actions.filter(resetNavigationAction.match)).toEqual([]);
  act(() => void store.dispatch(setAuthStateAction('ready')));
  rotate('landscape');
  expect(selectAppContentOrientation(store.getState())).toBe('landscape');
  expect(store.actions.at(-1)).toEqual(
    resetNavigationAction({ appRoute: 'OrderManagementStack', params: { screen: 'OrderManagementOrderList' } }),
  );
});

// Has to be the last test, because `ExitAppUtil` cannot leave its restarting state.
test('a restart unmounts the app without closing it', async () => {
  const { store, unmount } = start();
  await ExitAppUtil.restartApp();
  store.actions.length = 0;
  unmount();
  expect(store.actions).toEqual([uiMountedAction(false)]);
});
