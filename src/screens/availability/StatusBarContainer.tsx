import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import { useFlags } from '@/rdx/flags/slice';
import { selectHasUnreadNotifications } from '@/rdx/inAppNotifications/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectFirstProviderId, selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { selectUnreadSupportConversationCountTotal } from '@/rdx/support/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { Layout } from '@/screens/generic/Layout';
import { HEADER_HEIGHT_LANDSCAPE, HEADER_HEIGHT_PORTRAIT } from '@/screens/generic/orderScreenLayout';
import { ValueBadge } from '@/screens/generic/ValueBadge';
import { useModalRef } from '@/screens/modals/useModalRef';
import { useRightDrawer } from '@/screens/notifications/useRightDrawer';
import { Icon } from '@/uikit/Icon/Icon';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { MultiProviderStatusBar } from './header/MultiProviderStatusBar';
import { AvailabilityStatusIndicator } from './indicator/AvailabilityStatusIndicator';
import { SingleProviderSetStatusModal } from './statusDialog/SingleProviderSetStatusModal';

interface Props {
  name: IconName;
  /** What a screen reader says. */
  label: MessageId;
  hasBadge: boolean;
  badgeSize: number;
  /** Without a value the badge is a plain dot. */
  badgeValue?: number;
  isWhereBackWas?: boolean;
  onPress(): void;
  testID: string;
}

const ICON_SIZE = 24;

/** An icon button in the dark header. The badge's lower left corner is at the centre of the icon. */
const IconButtonWithBadge = (props: Props) => {
  const { name, label, hasBadge, badgeSize, badgeValue, ...touchableProps } = props;
  return (
    <touchables.dimming
      role="button"
      aria-label={useIntlMessage(label)}
      hitSlop={Layout.touchableIconHitSlop}
      {...touchableProps}
    >
      <Icon name={name} size={ICON_SIZE} color={StaticDarkColors.content.primary} />
      {hasBadge && <ValueBadge size={badgeSize} value={badgeValue} containerStyle={styles.badge} />}
    </touchables.dimming>
  );
};

const ids = $tid.components.AvailabilityStatus;

/** The provider's status in the header, and the way to change it. */
const SingleProviderStatusBar = () => {
  const { analytics } = useAppServices();
  const statusDialog = useModalRef();
  const providerId = useSelector(selectFirstProviderId);
  const changeStatus = () => {
    statusDialog.open();
    analytics.events.activityStatusButtonTapped({ source: 'SingleProviderStatusBarButton', providerId });
  };
  return (
    <>
      <AvailabilityStatusIndicator
        providerId={providerId}
        darkMode
        onPress={changeStatus}
        testId={ids.view}
        labelTestId={ids.text}
      />
      <SingleProviderSetStatusModal modalRef={statusDialog} />
    </>
  );
};

/** Opens the list of notifications. A dot marks unread ones. */
const NotificationBell = () => {
  const { analytics } = useAppServices();
  const { open } = useRightDrawer();
  const hasUnreadNotifications = useSelector(selectHasUnreadNotifications);
  const openNotifications = () => {
    analytics.events.inAppNotificationBellTapped({ hasUnreadNotifications });
    open();
  };
  return (
    <IconButtonWithBadge
      name="bell-filled"
      label={$tk.screens.inAppNotifications.navTitle}
      hasBadge={hasUnreadNotifications}
      badgeSize={12}
      onPress={openNotifications}
      testID={$tid.statusBar.notificationBell}
    />
  );
};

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
      isWhereBackWas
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
  badge: { position: 'absolute', left: ICON_SIZE / 2, bottom: ICON_SIZE / 2 },
});
