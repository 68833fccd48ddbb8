import { type RefObject, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, View, type ViewToken } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useIsTapTooSoon } from '@/platform/touchables/blindTaps';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { focusOrderAction } from '@/rdx/order/actions';
import { selectOrderStateTransitionErrors } from '@/rdx/order/selectors';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { GROUP_ORDER_ROW_HEIGHT, ORDER_ROW_HEIGHT, OrderRow } from '@/screens/orderManagement/orderRow/OrderRow';
import type { OrderListProps } from './OrderList';
import { useSteadyRows } from './useSteadyRows';

interface Report {
  viewableItems: ViewToken<string>[];
}

/** Scrolls the selected row to the middle of the list, unless the row is fully visible. */
export const useSelectionInView = (
  list: RefObject<FlatList<string> | null>,
  orderIds: readonly string[],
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

  const index = orderIds.indexOf(selectedOrderId ?? '');
  useEffect(() => {
    if (!isLaidOut || !selectedOrderId || index === -1 || viewableIndexes.current.has(index)) return;
    // Not animated: staff could tap a row that is still moving.
    list.current?.scrollToIndex({ index, viewPosition: 0.5, animated: false });
    // The rows that were visible until now scroll out of view.
    viewableIndexes.current.clear();
  }, [list, index, selectedOrderId, isLaidOut]);

  const latestIds = useRef(orderIds);
  latestIds.current = orderIds;
  /**
   * Staff see what they tap. If the list scrolled to that row because a part of it is hidden, their next tap would go wrong.
   * Always the same function: a new one for each change of the list would render every row again.
   */
  const noteTappedRow = useCallback(
    (orderId: string) => void viewableIndexes.current.add(latestIds.current.indexOf(orderId)),
    [],
  );

  return { noteViewableItems, noteTappedRow };
};

const getKey = (orderId: string) => orderId;

/** Lets the list scroll to any row without rendering those before it. */
const layOutRowsOf = (length: number) => (_: unknown, index: number) => ({ length, offset: length * index, index });
const getItemLayout = layOutRowsOf(ORDER_ROW_HEIGHT);
const getItemLayoutOfGroup = layOutRowsOf(GROUP_ORDER_ROW_HEIGHT);

/** Renders two screens of rows in each direction, in small batches. The default of ten stutters with 200 orders. */
const RENDER_WINDOW = { windowSize: 5, maxToRenderPerBatch: 5 };

const viewabilityConfig = { itemVisiblePercentThreshold: 100 };

/** A row for each order; the selected one stays in view. */
export const OrderRows = ({ orders, selectedOrderId, isInView, pendingActions }: OrderListProps) => {
  const list = useRef<FlatList<string>>(null);
  const errors = useSelector(selectOrderStateTransitionErrors);
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const ordersById = useMemo(() => new Map(orders.map((order) => [order.full_order_id, order])), [orders]);
  const orderIds = useSteadyRows([...ordersById.keys()], isInView);
  const { noteViewableItems, noteTappedRow } = useSelectionInView(list, orderIds, selectedOrderId);
  const isTapTooSoon = useIsTapTooSoon(orderIds);
  const dispatch = useDispatch();
  const openOrder = useCallback(
    (orderId: string) => {
      if (isTapTooSoon()) return;
      noteTappedRow(orderId);
      dispatch(openOrderScreen('OrderManagementOrderDetails', { orderId }));
      dispatch(focusOrderAction({ orderId }));
    },
    [isTapTooSoon, noteTappedRow, dispatch],
  );
  const rowHeight = isGroupAccount ? GROUP_ORDER_ROW_HEIGHT : ORDER_ROW_HEIGHT;

  const renderRow: ListRenderItem<string> = useCallback(
    ({ item: orderId }) => {
      const order = ordersById.get(orderId);
      // The order has left the list.
      if (!order) return <View style={{ height: rowHeight }} />;
      return (
        <OrderRow
          order={order}
          selected={orderId === selectedOrderId}
          isLoading={(pendingActions[orderId] ?? 0) > 0}
          isError={orderId in errors}
          onOpen={openOrder}
        />
      );
    },
    [ordersById, rowHeight, selectedOrderId, pendingActions, errors, openOrder],
  );

  return (
    <FlatList
      ref={list}
      data={orderIds}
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
