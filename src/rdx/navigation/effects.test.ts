import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { type AppStates, appStateChangedAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { NavigationService } from '@/services/navigation/NavigationService';
import { navigationEpics } from './effects';
import { navigateAction, navigateBackAction, resetNavigationAction } from './slice';

const start = (appState: AppStates, isMounted: boolean) => {
  const navigation = new NavigationService();
  const appLog = new AppLogService();
  navigation.setIsMounted(isMounted);
  const moves = [
    jest.spyOn(navigation, 'navigate').mockReturnValue(),
    jest.spyOn(navigation, 'resetNavigation').mockReturnValue(),
    jest.spyOn(navigation, 'navigateBack').mockReturnValue(),
  ];
  const prevented = jest.spyOn(appLog, 'navigationPrevented');
  const { dispatch } = startStore(navigationEpics, { navigation, appLog });
  dispatch(appStateChangedAction(appState));
  return { dispatch, getMoves: () => moves.flatMap((move): unknown[][] => move.mock.calls), prevented };
};

const params = { screen: 'AuthLogin' };
const open = navigateAction({ appRoute: 'AuthStack', params });
const reset = resetNavigationAction({ appRoute: 'AuthStack', params });
const resetAnyway = resetNavigationAction({ ...reset.payload, shouldNotSkipIfInBackground: true });

test.each([
  ['open a route', open, 'active', ['AuthStack', params]],
  ['reset to a route', reset, 'active', ['AuthStack', params]],
  ['reset to a route in the background', resetAnyway, 'background', ['AuthStack', params]],
  ['go back', navigateBackAction(), 'active', []],
] as const)('%s', (_, action, appState, move) => {
  const { dispatch, getMoves, prevented } = start(appState, true);
  dispatch(action);
  expect(getMoves()).toEqual([move]);
  expect(prevented).not.toHaveBeenCalled();
});

test.each([
  ['in the background', open, 'background', true, 'AuthStack'],
  ['while the app loses its focus', reset, 'inactive', true, 'AuthStack'],
  ['without a navigation tree', navigateBackAction(), 'active', false, '@navigation/NAVIGATE_BACK'],
  ['without a navigation tree, even if forced', resetAnyway, 'active', false, 'AuthStack'],
] as const)('does not navigate %s', (_, action, appState, isMounted, routeOrActionType) => {
  const { dispatch, getMoves, prevented } = start(appState, isMounted);
  dispatch(action);
  expect(getMoves()).toEqual([]);
  expect(prevented).toHaveBeenCalledTimes(1);
  expect(prevented).toHaveBeenCalledWith(
    expect.objectContaining({ isAppStateNotActive: appState !== 'active', isNavigationMounted: isMounted }),
    routeOrActionType,
  );
});
