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

/** Brings the selected row to the middle of the list unless all of it shows already. */
export const useSelectionInView = (
  list: RefObject<FlatList<OrderInfo> | null>,
  orders: readonly OrderInfo[],
  selectedOrderId?: string,
) => {
  // By place and not by order: one that moves, as once it is accepted, leaves the view before the list reports again.
  const viewablePlaces = useRef(new Set<number | null>());
  // Before its first report the list does not know its own height, and would not find the middle.
  const [isLaidOut, setIsLaidOut] = useState(false);
  const noteViewableItems = useCallback(({ viewableItems }: Report) => {
    viewablePlaces.current = new Set(viewableItems.map(({ index }) => index));
    setIsLaidOut(true);
  }, []);

  useEffect(() => {
    const index = orders.findIndex(({ full_order_id }) => full_order_id === selectedOrderId);
    if (!isLaidOut || index === -1 || viewablePlaces.current.has(index)) return;
    list.current?.scrollToIndex({ index, viewPosition: 0.5 });
    // What showed until now leaves.
    viewablePlaces.current.clear();
  }, [list, orders, selectedOrderId, isLaidOut]);

  return noteViewableItems;
};

const getKey = (order: OrderInfo) => order.full_order_id;

/** Lets the list jump to any row without having drawn those before it. */
const layOutRowsOf = (length: number) => (_: unknown, index: number) => ({ length, offset: length * index, index });
const getItemLayout = layOutRowsOf(ORDER_ROW_HEIGHT);
const getItemLayoutOfGroup = layOutRowsOf(GROUP_ORDER_ROW_HEIGHT);

/** Two screens of rows each way, a few at a time: the default draws ten, and stumbles over two hundred orders. */
const DRAWN_AHEAD = { windowSize: 5, maxToRenderPerBatch: 5 };

const viewabilityConfig = { itemVisiblePercentThreshold: 100 };

/** A row for each order; the selected one stays in view. */
export const OrderRows = ({ orders, selectedOrderId, pendingActions }: OrderListProps) => {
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
      testID={$tid.screens.OrderManagement.OrderList}
    />
  );
};

const styles = StyleSheet.create({
  // The last row can be moved out from under the pins.
  rows: { paddingBottom: 104 },
});
