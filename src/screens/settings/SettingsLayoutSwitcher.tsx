import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { HomeStackNavigation, OrderManagementNavigation, SettingsNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { type AppContentOrientation, useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { closeAppAction, selectIsClosingApp } from '@/rdx/system/slice';
import { setSelectedSettingAction } from '@/rdx/transientSettings/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { BusyButton } from '@/screens/generic/BusyButton';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import { defaultNativeStackScreenOptions, NativeStackScreenAnimation } from '@/screens/generic/stackOptions';
import { ZIndex } from '@/screens/generic/ZIndex';
import { Colors } from '@/uikit/tokens/Colors';
import { SettingsList } from './SettingsList';
import { settingsPages } from './settingsPages';

const { Navigator, Screen } = createNativeStackNavigator();
const { SettingsPrinter, SettingsPortraitSettingsList } = SettingsNavigation.Routes;

type State = StackNavigationState<ParamListBase>;

/** Resets the stack when the layout changes. The stack of the other layout may lack the list to go back to. */
const resetOnLayoutChange = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForRouteNamesChange: (_state, options) => router.getInitialState(options),
});

/** Shared by the stacks of both layouts. */
const pageStackProps = {
  screenOptions: { ...defaultNativeStackScreenOptions, animation: NativeStackScreenAnimation.none },
  UNSTABLE_router: resetOnLayoutChange,
};

/** The header above the list of settings. Its back button opens the orders, in portrait the order list. */
const SettingsNav = ({ backParams }: { backParams?: { screen: string } }) => {
  const dispatch = useDispatch();
  const leave = () => {
    dispatch(setSelectedSettingAction(undefined));
    dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.OrderManagementStack, params: backParams }));
  };
  return (
    <PortraitNav
      intlTitle={$tk.screens.Settings.title}
      titleTestID={$tid.screens.SettingsScreen.title}
      backBtnTestID={$tid.navigation.menuBackBtn}
      onNavigateBackPress={leave}
    />
  );
};

interface CloseAppButtonProps {
  orientation: AppContentOrientation;
  style: StyleProp<ViewStyle>;
}

const CloseAppButton = ({ orientation, style }: CloseAppButtonProps) => {
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const close = () => {
    analytics.events.restaurantAppClosed({ type: 'close_app_button' });
    dispatch(closeAppAction({ pressedForOrientation: orientation }));
  };
  return (
    <BusyButton
      type="Danger"
      fontType="BodyMAccent"
      intlId={$tk.components.SettingsMenu.closeApp}
      testID={$tid.screens.SettingsScreen.closeAppBtn}
      isBusy={useSelector(selectIsClosingApp)}
      takesEffectAtOnce
      onPress={close}
      style={style}
    />
  );
};

/** Padding that lets the last entry scroll clear of the button over the list. */
const CLEAR_OF_BUTTON = 104;

const ListPane = () => (
  <View style={styles.listPane}>
    <SettingsList showSelectedEntry listContainerStyle={styles.entries} />
    <View style={styles.band} />
    <CloseAppButton orientation="landscape" style={styles.floatingButton} />
  </View>
);

/** The list and the chosen page side by side. */
const LandscapeSettingsLayout = () => (
  <SafeAreaWrapper>
    <SettingsNav />
    <View style={styles.panes}>
      <ListPane />
      <View style={styles.pagePane}>
        <Navigator initialRouteName={SettingsPrinter} {...pageStackProps}>
          {Object.entries(settingsPages).map(([route, { landscape }]) => (
            <Screen key={route} name={route} component={landscape} />
          ))}
        </Navigator>
      </View>
    </View>
  </SafeAreaWrapper>
);

const orderList = { screen: OrderManagementNavigation.Routes.OrderManagementOrderList };

/** The first screen of the settings in portrait. */
const PortraitSettingsList = () => (
  <SafeAreaWrapper>
    <SettingsNav backParams={orderList} />
    <View style={styles.content}>
      <SettingsList />
      <CloseAppButton orientation="portrait" style={styles.closeButton} />
    </View>
  </SafeAreaWrapper>
);

/** The list, and each page over it. */
const PortraitSettingsLayout = () => (
  <Navigator initialRouteName={SettingsPortraitSettingsList} {...pageStackProps}>
    <Screen name={SettingsPortraitSettingsList} component={PortraitSettingsList} />
    {Object.entries(settingsPages).map(([route, { portrait }]) => (
      <Screen key={route} name={route} component={portrait} />
    ))}
  </Navigator>
);

export const SettingsLayoutSwitcher = () => (
  <ScreenLayout>
    <View style={styles.settings} testID={$tid.screens.SettingsScreen.view}>
      {useIsAppContentOrientationLandscape() ? <LandscapeSettingsLayout /> : <PortraitSettingsLayout />}
    </View>
  </ScreenLayout>
);

const styles = StyleSheet.create({
  settings: { flex: 1 },
  panes: { flex: 1, flexDirection: 'row' },
  listPane: { minWidth: 360, zIndex: ZIndex.min },
  entries: { paddingBottom: CLEAR_OF_BUTTON },
  band: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    height: 88,
    backgroundColor: Colors.layer.floor0Grouped,
    opacity: 0.65,
  },
  floatingButton: { position: 'absolute', bottom: 24, left: 24, right: 24 },
  pagePane: { flex: 1 },
  content: { flex: 1, backgroundColor: Colors.layer.floor1 },
  closeButton: { marginHorizontal: 24, marginBottom: 24 },
});
