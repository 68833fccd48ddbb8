import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectWasUserActiveRecently } from '@/rdx/order/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/** The device's date and time differ from the platform's. */
const OrderListDeviceTimeWarning = () => (
  <View style={styles.card}>
    <Icon name="alert-filled" size={24} color={Colors.content.warningPrimary} />
    <Text color={Colors.content.primary} style={styles.text} intlId={$tk.components.timeWarning.text} />
  </View>
);

export const OrderListWarningType = { DEVICE_TIME_DIFFERENCE: 'DEVICE_TIME_DIFFERENCE' } as const;
export type OrderListWarningType = keyof typeof OrderListWarningType;

/** The clock is no part of the store. Each poll may correct it, and changes the store, so that this is read anew. */
const findWarningType = () => (TarvAdjustedDate.isAdjusted() ? OrderListWarningType.DEVICE_TIME_DIFFERENCE : null);

/** What spoils the handling of orders just now. */
const useOrderListWarningType = (): OrderListWarningType | null => useSelector(findWarningType);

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

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    margin: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: Colors.static.bg.keyLight,
  },
  text: { flex: 1, paddingVertical: 14 },
});
