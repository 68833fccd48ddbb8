import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectIsOrderPreparationEtaAvailable,
  selectShouldStartProgressBarPostAccept,
  selectTotalPreparationDurationSeconds,
} from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/navigation/useSelectorWithArgs';
import { OrderRowEta } from '../eta/OrderRowEta';
import { ScheduledOrderRowEta } from '../eta/ScheduledOrderRowEta';
import type { RowColors } from './getRowColors';

/** A late order's ring is full after ten minutes. */
const FULL_LATENESS_IN_SECONDS = 600;

const Countdown = ({ orderId, colors }: { orderId: string; colors: RowColors }) => {
  const total = useSelectorWithArgs(selectTotalPreparationDurationSeconds, orderId);
  const remaining = useSelectorWithArgs(selectExpectedTimeWhenPreparationIsReadyInSeconds, orderId);
  const hasStarted = useSelectorWithArgs(selectShouldStartProgressBarPostAccept, orderId);
  const isAvailable = useSelectorWithArgs(selectIsOrderPreparationEtaAvailable, orderId);
  if (total === 0) return null;
  const isLate = hasStarted && remaining < 0;
  return (
    <OrderRowEta
      preparationETAInSeconds={hasStarted ? remaining : total}
      totalPreparationTimeInSeconds={isLate ? FULL_LATENESS_IN_SECONDS : total}
      isOrderPreparationEtaAvailable={isAvailable}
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
