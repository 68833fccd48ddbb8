import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { sortOrdersAction } from '@/rdx/order/actions';
import { selectIsOrderAlertVisible } from '@/rdx/order/selectors';
import type { OrderNotificationPinType } from '@/rdx/order/types';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { ZIndex } from '@/screens/generic/ZIndex';
import { NotificationPin } from './NotificationPin';
import { selectOrderNotificationCounts } from './selectOrderNotificationCounts';

interface Pin {
  type: OrderNotificationPinType;
  testID: string;
  /** Selects the first order of this type. */
  sortOptions: Parameters<typeof sortOrdersAction>[0];
}

const ids = $tid.screens.OrderManagement;

const pins: readonly Pin[] = [
  {
    type: 'UNACCEPTED',
    testID: ids.OrderNotificationUnaccepted,
    sortOptions: { shouldSelectFirstIncomingOrder: true },
  },
  {
    type: 'START_PREPARING',
    testID: ids.OrderNotificationStartPreparing,
    sortOptions: { shouldSelectFirstMovedToPreparingOrder: true },
  },
  { type: 'FAILED', testID: ids.OrderNotificationFailed, sortOptions: { shouldSelectFirstFailedOrder: true } },
];

/** Pins over the order list that count the orders that need attention. A tap selects the first of them. */
export const NotificationPinStack = memo(function NotificationPinStack() {
  const dispatch = useDispatch();
  const { analytics } = useAppServices();
  const isAlertVisible = useSelector(selectIsOrderAlertVisible);
  const counts = useSelector(selectOrderNotificationCounts, shallowEqual);

  const selectFirst = useCallback(
    (type: OrderNotificationPinType) => {
      if (type === 'UNACCEPTED') analytics.events.newOrderCountTapped();
      const pin = pins.find((candidate) => candidate.type === type);
      if (pin) dispatch(sortOrdersAction(pin.sortOptions));
    },
    [analytics, dispatch],
  );

  if (isAlertVisible) return null;
  return (
    <View style={styles.stack}>
      {pins.map(({ type, testID }) => {
        const count = counts[type];
        return count && <NotificationPin key={type} type={type} count={count} onPress={selectFirst} testID={testID} />;
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  stack: {
    position: 'absolute',
    left: 24,
    bottom: 24,
    zIndex: ZIndex.high,
    flexDirection: 'row',
    // Lets touches through to the rows between and around the pins.
    pointerEvents: 'box-none',
  },
});
