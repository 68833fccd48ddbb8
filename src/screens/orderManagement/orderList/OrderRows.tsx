import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, type ViewToken } from 'react-native';
import { useSelector } from 'react-redux';
import { selectOrderStateTransitionErrors } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { GROUP_ORDER_ROW_HEIGHT, ORDER_ROW_HEIGHT, OrderRow } from '@/screens/orderManagement/orderRow/OrderRow';
import type { OrderListProps } from './OrderList';

interface Report {
  viewableItems: ViewToken<OrderInfo>[];
}

/** Scrolls the selected row to the middle of the list, unless the row is fully visible. */
export const useSelectionInView = (
  list: RefObject<FlatList<OrderInfo> | null>,
  orders: readonly OrderInfo[],
  selectedOrderId?: string,
) => {
  // Indexes, not order ids: an order that moves, e.g. after it is accepted, leaves the view before the list reports again.
  const viewableIndexes = useRef(new Set<number | null>());
  // Before its first report the list hasn't measured its own height, and cannot centre a row.
  const [isLaidOut, setIsLaidOut] = useState(false);
  const noteViewableItems = useCallback(({ viewableItems }: Report) => {
    viewableIndexes.current = new Set(viewableItems.map(({ index }) => index));
    setIsLaidOut(true);
  }, []);

  useEffect(() => {
    const index = orders.findIndex(({ full_order_id }) => full_order_id === selectedOrderId);
    if (!isLaidOut || index === -1 || viewableIndexes.current.has(index)) return;
    list.current?.scrollToIndex({ index, viewPosition: 0.5 });
    // The rows that were visible until now scroll out of view.
    viewableIndexes.current.clear();
  }, [list, orders, selectedOrderId, isLaidOut]);

  return noteViewableItems;
};

const getKey = (order: OrderInfo) => order.full_order_id;

/** Lets the list scroll to any row without rendering those before it. */
const layOutRowsOf = (length: number) => (_: unknown, index: number) => ({ length, offset: length * index, index });
const getItemLayout = layOutRowsOf(ORDER_ROW_HEIGHT);
const getItemLayoutOfGroup = layOutRowsOf(GROUP_ORDER_ROW_HEIGHT);

/** Renders two screens of rows in each direction, in small batches. The default of ten stutters with 200 orders. */
const RENDER_WINDOW = { windowSize: 5, maxToRenderPerBatch: 5 };

const viewabilityConfig = { itemVisiblePercentThreshold: 100 };

/** A row for each order; the selected one stays in view. */
export const OrderRows = ({ orders, selectedOrderId, pendingActions }: OrderListProps) => {
  const list = useRef<FlatList<OrderInfo>>(null);
  const errors = useSelector(selectOrderStateTransitionErrors);
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const noteViewableItems = useSelectionInView(list, orders, selectedOrderId);

  const renderRow: ListRenderItem<OrderInfo> = useCallback(
    ({ item, index }) => (
      <OrderRow
        order={item}
        index={index}
        selected={item.full_order_id === selectedOrderId}
        isLoading={(pendingActions[item.full_order_id] ?? 0) > 0}
        isError={item.full_order_id in errors}
      />
    ),
    [selectedOrderId, pendingActions, errors],
  );

  return (
    <FlatList
      ref={list}
      data={orders}
      renderItem={renderRow}
      keyExtractor={getKey}
      getItemLayout={isGroupAccount ? getItemLayoutOfGroup : getItemLayout}
      viewabilityConfig={viewabilityConfig}
      onViewableItemsChanged={noteViewableItems}
      {...RENDER_WINDOW}
      contentContainerStyle={styles.rows}
      testID={$tid.screens.OrderManagement.OrderList}
    />
  );
};

const styles = StyleSheet.create({
  // Lets the last row scroll clear of the pins.
  rows: { paddingBottom: 104 },
});
