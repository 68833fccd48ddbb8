import { createDrawerNavigator, type DrawerNavigationOptions } from '@react-navigation/drawer';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Drawer } from 'react-native-drawer-layout';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { FocusArea } from '@/platform/focusArea';
import { useNoteDrawer } from '@/platform/touchables/blindTaps';
import { webCSS } from '@/platform/webCSS';
import { LeftDrawerNavigation } from '@/rdx/navigation/routes';
import { selectIsRightDrawerOpen } from '@/rdx/navigation/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useActivityObserver } from '@/screens/generic/useActivityObserver';
import { InAppNotificationsLayoutSwitcher } from '@/screens/notifications/InAppNotificationsLayoutSwitcher';
import { useRightDrawer } from '@/screens/notifications/useRightDrawer';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { HomeStack } from './HomeStack';
import { LeftDrawerNav } from './LeftDrawerNav';

const { Navigator, Screen } = createDrawerNavigator();

const useDrawerWidth = (widthInLandscape: number) => {
  const window = useWindowDimensions();
  return useIsAppContentOrientationLandscape() ? widthInLandscape : window.width;
};

/** By default, a finger that slips by 5 points already drags the menu, and presses nothing. */
const tolerateSlips: DrawerNavigationOptions['configureGestureHandler'] = (drag) =>
  drag.activeOffsetX([-20, 20]).failOffsetY([-20, 20]);

const LeftDrawerNavigator = () => {
  const width = useDrawerWidth(400);
  const options: DrawerNavigationOptions = {
    headerShown: false,
    drawerType: 'front',
    drawerStyle: [styles.leftDrawer, { width }],
    overlayColor: Colors.special.scrim,
    overlayAccessibilityLabel: useIntlMessage($tk.global.actions.close),
    configureGestureHandler: tolerateSlips,
  };
  return (
    <Navigator screenOptions={options} drawerContent={() => <LeftDrawerNav />}>
      <Screen name={LeftDrawerNavigation.Routes.HomeStack} component={HomeStack} />
    </Navigator>
  );
};

/** The notifications slide in on the right, over the app's menu and its screens. */
const RightDrawer = () => {
  const isOpen = useSelector(selectIsRightDrawerOpen);
  const { open, close } = useRightDrawer();
  useNoteDrawer(isOpen);
  const width = useDrawerWidth(360);
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Drawer
      open={isOpen}
      onOpen={open}
      onClose={close}
      drawerType="front"
      drawerPosition="right"
      swipeEnabled={false}
      style={[styles.screen, webCSS({ overflow: 'clip' })]}
      drawerStyle={{ width, top, paddingBottom: bottom, backgroundColor: Colors.layer.floor1 }}
      overlayStyle={styles.scrim}
      overlayAccessibilityLabel={useIntlMessage($tk.global.actions.close)}
      renderDrawerContent={() => (
        <FocusArea isOpen={isOpen} takesFocus onCancel={close} style={styles.content}>
          <InAppNotificationsLayoutSwitcher />
        </FocusArea>
      )}
    >
      <FocusArea isOpen={!isOpen} style={styles.content}>
        <LeftDrawerNavigator />
      </FocusArea>
    </Drawer>
  );
};

/**
 * Everything that signed-in staff see. Touches count as user activity. Changes of the screen do not, because the app also
 * navigates by itself.
 */
export const RightDrawerScreen = () => (
  <View style={styles.content} {...useActivityObserver()}>
    <RightDrawer />
  </View>
);

const styles = StyleSheet.create({
  leftDrawer: { backgroundColor: Colors.layer.floor1, borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  // The closed drawer is beside the page, which would otherwise become wider.
  screen: { overflow: 'hidden' },
  scrim: { backgroundColor: Colors.special.scrim },
  content: { flex: 1 },
});
