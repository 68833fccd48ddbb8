import { StyleSheet, View } from 'react-native';
import { useFlags } from '@/rdx/flags/slice';
import { InAppNotificationDrawerNav } from './InAppNotificationDrawerNav';
import { InAppNotificationList } from './InAppNotificationList';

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

// Closed, it waits beside the screen, where the header's shadow must not reach.
const styles = StyleSheet.create({ drawer: { flex: 1, overflow: 'hidden' } });
