import { useCallback, useRef } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectOrderStateTransitionErrors } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { NotificationPinStack } from '../notificationPins/NotificationPinStack';
import { GROUP_ORDER_ROW_HEIGHT, ORDER_ROW_HEIGHT, OrderRow } from '../orderRow/OrderRow';
import { VersionPanel } from '../versionPanel/VersionPanel';
import { EmptyOrderList } from './EmptyOrderList';
import { useSelectionInView } from './useSelectionInView';

interface Props {
  /** In the order in which they are shown. */
  orders: readonly OrderInfo[];
  /** Full order id. */
  selectedOrderId?: string;
  maxHeight?: number;
  /** How many commands are in flight, by full order id. */
  pendingActions: Readonly<Record<string, number>>;
}

const ids = $tid.screens.OrderManagement;

const getKey = (order: OrderInfo) => order.full_order_id;

/** Lets the list jump to any row without having drawn those before it. */
const layOutRowsOf = (length: number) => (_: unknown, index: number) => ({ length, offset: length * index, index });
const getItemLayout = layOutRowsOf(ORDER_ROW_HEIGHT);
const getItemLayoutOfGroup = layOutRowsOf(GROUP_ORDER_ROW_HEIGHT);

/** Two screens of rows each way, a few at a time: the default draws ten, and stumbles over two hundred orders. */
const DRAWN_AHEAD = { windowSize: 5, maxToRenderPerBatch: 5 };

const viewabilityConfig = { itemVisiblePercentThreshold: 100 };

/** The orders that staff work on, with the pins and the version line that belong to the list. */
export const OrderList = ({ orders, selectedOrderId, maxHeight, pendingActions }: Props) => {
  const list = useRef<FlatList<OrderInfo>>(null);
  const errors = useSelector(selectOrderStateTransitionErrors);
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const noteViewableItems = useSelectionInView(list, orders, selectedOrderId);

  const renderRow: ListRenderItem<OrderInfo> = useCallback(
    ({ item }) => (
      <OrderRow
        order={item}
        selected={item.full_order_id === selectedOrderId}
        isLoading={(pendingActions[item.full_order_id] ?? 0) > 0}
        isError={item.full_order_id in errors}
      />
    ),
    [selectedOrderId, pendingActions, errors],
  );

  return (
    <View style={[styles.container, { maxHeight }]} testID={ids.OrderListContainer}>
      <View style={styles.container}>
        {orders.length > 0 ? (
          <FlatList
            ref={list}
            data={orders}
            renderItem={renderRow}
            keyExtractor={getKey}
            getItemLayout={isGroupAccount ? getItemLayoutOfGroup : getItemLayout}
            viewabilityConfig={viewabilityConfig}
            onViewableItemsChanged={noteViewableItems}
            {...DRAWN_AHEAD}
            contentContainerStyle={styles.rows}
            testID={ids.OrderList}
          />
        ) : (
          <EmptyOrderList />
        )}
        <NotificationPinStack />
      </View>
      <VersionPanel />
    </View>
  );
};

const styles = StyleSheet.create({
  container: { flex: 1 },
  // The last row can be moved out from under the pins.
  rows: { paddingBottom: 104 },
});
