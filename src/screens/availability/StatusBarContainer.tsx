import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useFlags } from '@/rdx/flags/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { selectUnreadSupportConversationCountTotal } from '@/rdx/support/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { HEADER_HEIGHT_LANDSCAPE, HEADER_HEIGHT_PORTRAIT } from '@/screens/generic/orderScreenLayout';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { IconButtonWithBadge } from './header/IconButtonWithBadge';
import { MultiProviderStatusBar } from './header/MultiProviderStatusBar';
import { NotificationBell } from './header/NotificationBell';
import { SingleProviderStatusBar } from './header/SingleProviderStatusBar';

const MenuButton = () => {
  const { navigation } = useAppServices();
  const unreadCount = useSelector(selectUnreadSupportConversationCountTotal) ?? 0;
  return (
    <IconButtonWithBadge
      name="burger"
      label={$tk.screens.Menu.title}
      hasBadge={unreadCount > 0}
      badgeSize={20}
      badgeValue={unreadCount}
      onPress={() => navigation.toggleDrawer()}
      testID={$tid.v2.menuButton}
    />
  );
};

/** The header of the order screens: the app's menu, the availability, and the notifications. */
export const StatusBarContainer = () => {
  const { enable_in_app_notifications_v1_5: hasNotifications } = useFlags();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const height = useIsAppContentOrientationLandscape() ? HEADER_HEIGHT_LANDSCAPE : HEADER_HEIGHT_PORTRAIT;
  return (
    <View style={[styles.header, { height }]}>
      <View style={styles.left}>
        <MenuButton />
        {isGroupAccount ? <MultiProviderStatusBar /> : <SingleProviderStatusBar />}
      </View>
      {hasNotifications && <NotificationBell />}
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    paddingHorizontal: 24,
    backgroundColor: StaticDarkColors.layer.floor2,
  },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 24 },
});
