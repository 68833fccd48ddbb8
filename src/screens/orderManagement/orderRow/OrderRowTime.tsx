import { useSelector } from 'react-redux';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import type { RootState } from '@/rdx/allReducers';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectIsOrderPreparationEtaAvailable,
  selectShouldStartProgressBarPostAccept,
  selectTotalPreparationDurationSeconds,
} from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { getRingOffset } from '@/screens/generic/CircularProgress';
import { OrderRowEta } from '../eta/OrderRowEta';
import { ScheduledOrderRowEta } from '../eta/ScheduledOrderRowEta';
import type { RowColors } from './getRowColors';

/** A late order's ring is full after ten minutes. */
const FULL_LATENESS_IN_SECONDS = 600;

interface Times {
  /** Seconds; until the order is being prepared, all of them. */
  left: number;
  total: number;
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

/** Every poll tells other seconds, for every order. Few of them can be seen. */
const looksTheSame = (one: Times | null, other: Times | null) => {
  if (!one || !other || one.isAvailable !== other.isAvailable) return one === other;
  const look = getLook(other);
  // Of the two noughts one is late, and has another colour.
  return getLook(one).every((value, index) => Object.is(value, look[index]));
};

const Countdown = ({ orderId, colors }: { orderId: string; colors: RowColors }) => {
  const times = useSelector((state: RootState) => readTimes(state, orderId), looksTheSame);
  if (!times) return null;
  return (
    <OrderRowEta
      preparationETAInSeconds={times.left}
      totalPreparationTimeInSeconds={times.total}
      isOrderPreparationEtaAvailable={times.isAvailable}
      textColor={colors.eta}
      subtextColor={colors.subtext}
      spinnerColor={colors.spinner}
      progressCircleBackgroundColor={colors.ringTrack}
    />
  );
};

/** The time left for the order, or the time for which it was placed. It alone is drawn anew as time passes. */
export const OrderRowTime = ({ order, colors }: { order: OrderInfo; colors: RowColors }) => {
  const { eta_type } = order.short;
  if (eta_type === 'countdown') return <Countdown orderId={order.full_order_id} colors={colors} />;
  const pickupTimestamp = order.scheduled_order?.pick_up_timestamp;
  if (eta_type !== 'scheduledTime' || !pickupTimestamp) return null;
  return <ScheduledOrderRowEta pickupTimestamp={pickupTimestamp} color={colors.scheduled} />;
};
