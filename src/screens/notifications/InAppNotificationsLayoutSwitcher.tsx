import { StyleSheet, View } from 'react-native';
import { useFlags } from '@/rdx/flags/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { IconButton } from '@/screens/generic/IconButton';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { Colors } from '@/uikit/tokens/Colors';
import { InAppNotificationList } from './InAppNotificationList';
import { useRightDrawer } from './useRightDrawer';

const ids = $tid.navigation.inAppNotifications;

const CloseIcon = () => {
  const { close } = useRightDrawer();
  return (
    <IconButton
      name="close"
      color={Colors.content.primary}
      label={$tk.global.actions.close}
      onPress={close}
      testID={ids.closeBtn}
    />
  );
};

/** In portrait the notifications cover the whole screen, so the close button is on the left, like a back button. */
const InAppNotificationDrawerNav = () => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <PortraitNav
      intlTitle={$tk.screens.inAppNotifications.navTitle}
      titleTestID={ids.title}
      shouldHideBackButton
      hideShadow={isLandscape}
      {...(isLandscape ? { rightButtonComponent: CloseIcon } : { leftButtonComponent: CloseIcon })}
    />
  );
};

/** The platform's notifications. Mounted even while the drawer is closed, so that the bell can show unread ones. */
export const InAppNotificationsLayoutSwitcher = () => {
  const { enable_in_app_notifications_v1_5: hasNotifications } = useFlags();
  if (!hasNotifications) return null;
  return (
    <View style={styles.drawer}>
      <InAppNotificationDrawerNav />
      <InAppNotificationList />
    </View>
  );
};

const styles = StyleSheet.create({
  // The closed drawer is right beside the screen. Without this, the shadow of its header would be visible there.
  drawer: { flex: 1, overflow: 'hidden' },
});
