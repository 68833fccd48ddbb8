/*
 * Renders one notification as a pressable row with its title, description and time, tinted and
 * marked with a dot while unread. A press reports the tap to analytics and activates the
 * notification in the store, which brings up its dialog. Whether it is read comes from the store
 * and not from the props, so the row changes by itself once it is marked.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getLocalizedNoticeTime } from '@/foundation/time/formatting';
import { touchables } from '@/platform/touchables';
import type { InAppNotificationListItem } from '@/rdx/inAppNotifications/slice';
import { activateInAppNotificationDialogAction, selectIsNotificationRead } from '@/rdx/inAppNotifications/slice';
import { selectAppLocale } from '@/rdx/locales/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const Touchable = touchables.dimming;

/**
 * The ID goes by `notificationId` here, so a caller that spreads a list item has to take `id` out
 * and pass it separately.
 */
type Props = Omit<InAppNotificationListItem, 'id'> & { notificationId: number };

/** One notification in short. A press shows all of it, and that marks it as read. */
export const InAppNotificationRow = memo(function InAppNotificationRow(props: Props) {
  const { notificationId, title, description, timestampEpochSeconds } = props;
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const isRead = useSelectorWithArgs(selectIsNotificationRead, notificationId);
  const locale = useSelector(selectAppLocale);
  // Built from the ID and not from the position, so it stays with its notification when newer ones
  // arrive above. The three texts derive their own from it.
  const testID = getIndexTestID($tid.screens.InAppNotifications.NotificationList.row, notificationId);
  const open = () => {
    analytics.events.inAppNotificationRowTapped({ notificationId });
    dispatch(activateInAppNotificationDialogAction({ notificationId }));
  };
  // For a read row `!isRead && styles.unread` is false, which React Native skips in a list of
  // styles.
  return (
    <Touchable role="button" onPress={open} style={[styles.row, !isRead && styles.unread]} testID={testID}>
      <View style={styles.mark}>{!isRead && <View style={styles.dot} />}</View>
      <View style={styles.texts}>
        <Text type="BodySAccent" numberOfLines={2} testID={getExtendedTestID(testID, 'title')}>
          {title}
        </Text>
        <Text type="BodySRegular" numberOfLines={2} testID={getExtendedTestID(testID, 'description')}>
          {description}
        </Text>
        <Text type="BodyXSRegular" color={Colors.content.secondary} testID={getExtendedTestID(testID, 'timestamp')}>
          {getLocalizedNoticeTime(timestampEpochSeconds, locale)}
        </Text>
      </View>
    </Touchable>
  );
});

/**
 * A left padding of 8 and a mark of 16 start the texts 24 from the edge, equal to the padding on
 * the right. The mark keeps its width without the dot, so reading a notification does not move its
 * texts.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 16, paddingLeft: 8, paddingRight: 24 },
  unread: { backgroundColor: Colors.bg.actionSecondary },
  mark: { width: 16, paddingTop: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.bg.actionPrimary },
  texts: { flex: 1, rowGap: 4 },
});
