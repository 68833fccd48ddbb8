import { StyleSheet, View } from 'react-native';
import { useFlags } from '@/rdx/flags/selectors';
import { GenericError } from '@/screens/generic/GenericError';
import { InAppNotificationDrawerNav } from './InAppNotificationDrawerNav';

/** The list of notifications. */
export const InAppNotificationsLayoutSwitcher = () => {
  const { enable_in_app_notifications_v1_5: hasNotifications } = useFlags();
  if (!hasNotifications) return null;
  return (
    <View style={[styles.page, styles.drawer]}>
      <InAppNotificationDrawerNav />
      <GenericError type="info" intlIdTitle={$tk.components.MissingPage.title} style={styles.page} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Closed, it waits beside the screen, where the header's shadow must not reach.
  drawer: { overflow: 'hidden' },
});
