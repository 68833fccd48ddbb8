import { StyleSheet, View } from 'react-native';
import { useFlags } from '@/rdx/flags/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { IconButton } from '@/screens/generic/IconButton';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { Colors } from '@/uikit/tokens/Colors';
import { InAppNotificationList } from './InAppNotificationList';
import { useRightDrawer } from './useRightDrawer';

const ids = $tid.navigation.inAppNotifications;

const CloseSign = () => {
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

/** The header of the notifications. In portrait they cover the whole screen, and it is the way back. */
const InAppNotificationDrawerNav = () => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <PortraitNav
      intlTitle={$tk.screens.inAppNotifications.navTitle}
      titleTestID={ids.title}
      shouldHideBackButton
      hideShadow={isLandscape}
      {...(isLandscape ? { rightButtonComponent: CloseSign } : { leftButtonComponent: CloseSign })}
    />
  );
};

/** What the platform told the providers. It stands ready while it is closed, so that the bell knows of unread ones. */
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
  // Closed, it waits beside the screen, where the header's shadow must not reach.
  drawer: { flex: 1, overflow: 'hidden' },
});
