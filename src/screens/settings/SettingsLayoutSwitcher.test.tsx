import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { navigateAction } from '@/rdx/navigation/slice';
import { type AppContentOrientation, setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { closeAppAction } from '@/rdx/system/slice';
import { AppServicesContext, useAppServices } from '@/screens/generic/AppServicesContext';
import { renderInApp } from '@/screens/testing/renderInApp';
import { SettingsLayoutSwitcher } from './SettingsLayoutSwitcher';

jest.useFakeTimers();

const { Navigator, Screen } = createNativeStackNavigator();
const { list, closeAppBtn } = $tid.screens.SettingsScreen;
const printerPage = $tid.screens.PrinterScreen.view;
const profilePage = $tid.screens.ProfileScreen.view;

const analytics = new AnalyticsService();

const Home = () => {
  const services = useAppServices();
  return (
    <AppServicesContext value={{ ...services, analytics }}>
      <NavigationContainer ref={services.navigation.setInstance} onReady={() => services.navigation.setIsMounted(true)}>
        <Navigator screenOptions={{ headerShown: false }}>
          <Screen name="SettingsStack" component={SettingsLayoutSwitcher} />
        </Navigator>
      </NavigationContainer>
    </AppServicesContext>
  );
};

const start = (orientation: AppContentOrientation) => {
  const { store, navigation } = renderInApp(<Home />, (dispatch) =>
    dispatch(setAppContentOrientationAction({ orientation })),
  );
  return {
    store,
    rotate: (next: AppContentOrientation) =>
      act(() => void store.dispatch(setAppContentOrientationAction({ orientation: next }))),
    /** Presses an entry and carries out the navigation that it requests. */
    async open(entry: string) {
      fireEvent.press(screen.getByTestId(entry));
      const [request] = store.actions.filter(navigateAction.match).slice(-1);
      await act(async () => request && navigation.navigate(request.payload.appRoute, request.payload.params));
    },
    openOrientation: () =>
      act(async () => void navigation.navigate('SettingsStack', { screen: 'SettingsOrientation' })),
  };
};

const getShown = () => [list.printer, printerPage, profilePage].filter((id) => screen.queryByTestId(id));

test('each layout starts with its own first page, whatever was open in the other', async () => {
  const { store, open, rotate } = start('landscape');
  expect(getShown()).toEqual([list.printer, printerPage]);
  await open(list.profile);
  expect(getShown()).toEqual([list.printer, profilePage]);
  rotate('portrait');
  expect(getShown()).toEqual([list.printer]);
  await open(list.profile);
  expect(getShown()).toEqual([profilePage]);
  rotate('landscape');
  expect(getShown()).toEqual([list.printer, printerPage]);
  expect(store.getState().transientSettings.selectedSetting).toBe('SettingsProfile');
});

test('choosing the other orientation shows the other layout and keeps the selection', async () => {
  const { store, openOrientation } = start('landscape');
  await openOrientation();
  fireEvent.press(screen.getByText('Lock in portrait'));
  expect(getShown()).toEqual([list.printer]);
  await openOrientation();
  expect(screen.getByTestId('locale-portrait-selected')).toBeTruthy();
  expect(store.getState().transientSettings.selectedSetting).toBe('SettingsOrientation');
});

test.each(['landscape', 'portrait'] as const)(
  'pressing twice closes the app once in %s, and is reported to analytics once',
  (orientation) => {
    const count = jest.spyOn(analytics.events, 'restaurantAppClosed');
    const { store } = start(orientation);
    fireEvent.press(screen.getByTestId(closeAppBtn));
    fireEvent.press(screen.getByTestId(closeAppBtn));
    expect(store.actions.filter(closeAppAction.match)).toEqual([
      closeAppAction({ pressedForOrientation: orientation }),
    ]);
    expect(count.mock.calls).toEqual([[{ type: 'close_app_button' }]]);
    count.mockRestore();
  },
);
