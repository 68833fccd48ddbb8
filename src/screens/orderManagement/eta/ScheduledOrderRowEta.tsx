/*
 * Shows the pickup time above the pickup day, both derived from one timestamp. The memo skips
 * renders while the props are equal, but the day's hook can still cause one, as when "Tomorrow"
 * turns into "Today".
 */
import { memo } from 'react';
import { View } from 'react-native';
import { getFormattedTime } from '@/foundation/time/formatting';
import { Text } from '@/uikit/Text/Text';
import { etaBox } from './etaBox';
import { useScheduledPickupDate } from './useScheduledPickupDate';

interface Props {
  /** Unix seconds. */
  pickupTimestamp: number;
  /**
   * Applies to the time and the day alike.
   */
  color: string;
}

const ids = $tid.screens.OrderManagement.OrderListRowInfo.schedule;

/** The time and the day for which an order was placed. */
export const ScheduledOrderRowEta = memo(function ScheduledOrderRowEta({ pickupTimestamp, color }: Props) {
  return (
    <View style={etaBox} testID={ids.view}>
      <Text type="BodyMAccent" color={color} testID={ids.time}>
        {getFormattedTime(pickupTimestamp)}
      </Text>
      <Text type="BodyXSAccent" color={color} testID={ids.date}>
        {useScheduledPickupDate(pickupTimestamp)}
      </Text>
    </View>
  );
});
