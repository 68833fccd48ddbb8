import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { getFormattedTime } from '@/foundation/time/formatting';
import { getColorFromType } from '@/orderEngine/colors';
import { touchables } from '@/platform/touchables';
import type { OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { Settings } from '@/rdx/settings/slice';
import { useTimeText } from '@/screens/orderManagement/eta/useTimeText';
import { Text } from '@/uikit/Text/Text';
import { getRowColors } from './getRowColors';
import { OrderRowInfo } from './OrderRowInfo';
import { OrderRowTime } from './OrderRowTime';
import { useKitchenLabel } from './useKitchenLabel';

/** Shows that the order is ready and, if the setting is on, since when. */
const OrderRowStatusLabel = ({ order, darkMode }: { order: OrderInfo; darkMode: boolean }) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const isTimeShown = useSelector(Settings.enableDisplayingPreparationCompletionTimestamp.select);
  const { status_label } = order.short;
  const finishedAt = order.timestamp_when_preparation_was_finished;
  const time = useTimeText(finishedAt, getFormattedTime);
  const color = getColorFromType(status_label?.highlight?.color, darkMode);
  return (
    <View style={[styles.column, isLandscape && styles.landscape]}>
      <Text
        type="BodyMAccent"
        color={color}
        intlId={status_label?.intl_props?.intl_id}
        style={styles.label}
        testID={$tid.screens.OrderManagement.OrderListRowInfo.statusLabel}
      />
      {isTimeShown && finishedAt && (
        <Text type="BodyMAccent" color={color}>
          {time}
        </Text>
      )}
    </View>
  );
};

/** All rows have this height, so that the list can compute their positions. */
export const ORDER_ROW_HEIGHT = 96;
/** On group accounts, where rows also name the kitchen. */
export const GROUP_ORDER_ROW_HEIGHT = 116;

export interface OrderRowProps {
  order: OrderInfo;
  selected: boolean;
  /** A command is in flight. */
  isLoading: boolean;
  /** The last command failed. */
  isError: boolean;
  /** Called with the full order id. */
  onOpen(orderId: string): void;
}

const Touchable = touchables.withoutFeedback;

/** Sorting the list gives every order a new key, which no row shows. */
const isSameRow = ({ order, ...props }: OrderRowProps, { order: next, ...nextProps }: OrderRowProps) =>
  shallowEqual(props, nextProps) &&
  (order === next || shallowEqual(order, { ...next, full_sorting_key: order.full_sorting_key }));

/** One order in the list. It re-renders only when its own order changes. */
export const OrderRow = memo(function OrderRow(props: OrderRowProps) {
  const { order, selected, onOpen } = props;
  const kitchen = useKitchenLabel(order);
  const colors = getRowColors(order.short.type, selected);
  return (
    <Touchable
      role="button"
      aria-selected={selected}
      onPress={() => onOpen(order.full_order_id)}
      style={[styles.row, kitchen !== undefined && styles.ofGroup, { backgroundColor: colors.background }]}
      testID={$tid.screens.OrderManagement.OrderListRow}
    >
      <OrderRowInfo {...props} kitchen={kitchen} colors={colors} />
      <View>
        <OrderRowTime order={order} colors={colors} />
        {order.short.status_label && <OrderRowStatusLabel order={order} darkMode={colors.darkMode} />}
      </View>
    </Touchable>
  );
}, isSameRow);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: ORDER_ROW_HEIGHT,
    paddingHorizontal: 24,
    paddingTop: 16,
    // Smaller than the top padding, so that rows with taller lines still fit the fixed height.
    paddingBottom: 8,
  },
  ofGroup: { minHeight: GROUP_ORDER_ROW_HEIGHT },
  column: { alignItems: 'center', paddingTop: 16 },
  landscape: { paddingTop: 24 },
  label: { minWidth: 60, textAlign: 'center' },
});
