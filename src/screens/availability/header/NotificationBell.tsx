import { useSelector } from 'react-redux';
import { selectHasUnreadNotifications } from '@/rdx/inAppNotifications/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useRightDrawer } from '@/screens/notifications/useRightDrawer';
import { IconButtonWithBadge } from './IconButtonWithBadge';

/** Opens the list of notifications; a dot tells that there are new ones. */
export const NotificationBell = () => {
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
