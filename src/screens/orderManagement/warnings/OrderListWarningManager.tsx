import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { selectWasUserActiveRecently } from '@/rdx/order/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { OrderListDeviceTimeWarning } from './OrderListDeviceTimeWarning';
import { type OrderListWarningType, useOrderListWarningType } from './useOrderListWarningType';

const SHOW_PERIOD_MILLIS = 600_000;

interface Showing {
  type: OrderListWarningType;
  /** Of the month: the warning comes back on another day. */
  startedOnDay: number;
  isOver: boolean;
}

const readDayOfMonth = () => new TarvAdjustedDate().getDate();

/** Each warning shows for ten minutes, and again on the next day that finds staff at work. */
const useShowing = (dueType: OrderListWarningType | null) => {
  const { config } = useAppServices();
  const isUserActive = useSelectorWithArgs(selectWasUserActiveRecently, config);
  const today = useSelector(readDayOfMonth);
  const [showing, setShowing] = useState<Showing | null>(null);

  useEffect(() => {
    if (dueType && !showing) setShowing({ type: dueType, startedOnDay: today, isOver: false });
  }, [dueType, showing, today]);

  useEffect(() => {
    if (showing && isUserActive && showing.startedOnDay !== today) setShowing(null);
  }, [showing, isUserActive, today]);

  useEffect(() => {
    if (!showing || showing.isOver) return;
    const timer = setTimeout(() => setShowing({ ...showing, isOver: true }), SHOW_PERIOD_MILLIS);
    return () => clearTimeout(timer);
  }, [showing]);

  return showing;
};

/** Warns, below the order list, of what spoils the handling of orders. */
export const OrderListWarningManager = () => {
  const dueType = useOrderListWarningType();
  const showing = useShowing(dueType);
  if (!dueType || showing?.type !== dueType || showing.isOver) return null;
  return <OrderListDeviceTimeWarning />;
};
