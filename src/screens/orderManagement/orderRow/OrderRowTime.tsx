import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { getFormattedTime } from '@/foundation/time/formatting';
import { getEtaColor } from '@/orderEngine/colors';
import type { RootState } from '@/rdx/allReducers';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectIsOrderPreparationEtaAvailable,
  selectShouldStartProgressBarPostAccept,
  selectTotalPreparationDurationSeconds,
} from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { CircularProgress, getRingOffset } from '@/screens/generic/CircularProgress';
import { useScheduledPickupDate } from '@/screens/orderManagement/eta/useScheduledPickupDate';
import { useTimeText } from '@/screens/orderManagement/eta/useTimeText';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import type { RowColors } from './getRowColors';

const { ETA: countdownIds, schedule: scheduleIds } = $tid.screens.OrderManagement.OrderListRowInfo;

/** A late order's ring is full after ten minutes. */
const FULL_LATENESS_IN_SECONDS = 600;

/** With a larger system font, "-100" would cross the ring, and break into two lines. */
const MAX_SCALE_IN_RING = 1.3;

interface Times {
  /** Seconds; negative when the order is late. Until the order is accepted, this is the full preparation time. */
  left: number;
  /** The seconds that fill the whole ring; never 0. */
  total: number;
  /** The platform has computed the times for the order's current state. */
  isAvailable: boolean;
}

const readTimes = (state: RootState, orderId: string): Times | null => {
  const total = selectTotalPreparationDurationSeconds(state, orderId);
  if (total === 0) return null;
  const isAvailable = selectIsOrderPreparationEtaAvailable(state, orderId);
  if (!selectShouldStartProgressBarPostAccept(state, orderId)) return { left: total, total, isAvailable };
  const left = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, orderId);
  return { left, total: left < 0 ? FULL_LATENESS_IN_SECONDS : total, isAvailable };
};

const getLook = ({ left, total }: Times) => [convertSecondsToMinutes(left), getRingOffset(1, Math.abs(left / total))];

/** Every poll changes the seconds of every order. Most of these changes aren't visible and need no render. */
const isSameLook = (one: Times | null, other: Times | null) => {
  if (!one || !other || one.isAvailable !== other.isAvailable) return one === other;
  const look = getLook(other);
  // Object.is distinguishes -0 from 0: an order that is slightly late has -0 minutes, and another colour.
  return getLook(one).every((value, index) => Object.is(value, look[index]));
};

interface Props {
  order: OrderInfo;
  colors: RowColors;
}

/** The minutes left to prepare an order, in a ring that shows the progress. */
const Countdown = ({ order, colors }: Props) => {
  const times = useSelector((state: RootState) => readTimes(state, order.full_order_id), isSameLook);
  if (!times) return null;
  const { left, total, isAvailable } = times;
  if (!isAvailable) {
    return (
      <View style={styles.box}>
        <Spinner size={24} color={colors.spinner} style={styles.spinner} />
      </View>
    );
  }
  const minutes = convertSecondsToMinutes(left);
  const color = getEtaColor(minutes);
  return (
    <View style={styles.box}>
      <CircularProgress
        progress={Math.abs(left / total)}
        progressStrokeColor={color}
        backgroundColor={colors.ringTrack}
      >
        <View style={styles.texts} testID={countdownIds.view}>
          <Text
            type="HeadingXS"
            color={minutes < 0 ? color : colors.eta}
            accessibilityRole="text"
            maxFontSizeMultiplier={MAX_SCALE_IN_RING}
            testID={countdownIds.time}
          >
            {String(minutes)}
          </Text>
          <Text
            type="BodyXSRegular"
            color={colors.subtext}
            maxFontSizeMultiplier={MAX_SCALE_IN_RING}
            style={styles.unit}
          >
            min
          </Text>
        </View>
      </CircularProgress>
    </View>
  );
};

/** The agreed time and day of a scheduled order. */
const ScheduledTime = ({ timestamp, color }: { timestamp: number; color: string }) => (
  <View style={[styles.box, styles.schedule]} testID={scheduleIds.view}>
    <Text type="BodyMAccent" color={color} testID={scheduleIds.time}>
      {useTimeText(timestamp, getFormattedTime)}
    </Text>
    <Text type="BodyXSAccent" color={color} testID={scheduleIds.date}>
      {useScheduledPickupDate(timestamp)}
    </Text>
  </View>
);

/** The time left or, for a scheduled order, the agreed time. As time passes, only this part of the row re-renders. */
export const OrderRowTime = (props: Props) => {
  const { short, scheduled_order } = props.order;
  if (short.eta_type === 'countdown') return <Countdown {...props} />;
  if (short.eta_type !== 'scheduledTime' || !scheduled_order?.pick_up_timestamp) return null;
  return <ScheduledTime timestamp={scheduled_order.pick_up_timestamp} color={props.colors.scheduled} />;
};

const styles = StyleSheet.create({
  // The ring is slightly larger than this box.
  box: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' },
  // Wider than the ring if necessary: with a larger system font, the time would break into two lines.
  schedule: { width: 'auto', minWidth: 60 },
  spinner: { marginLeft: 9 },
  texts: { alignItems: 'center' },
  unit: { marginTop: -4 },
});
