import { useCallback, useRef } from 'react';
import { FlatList, type ListRenderItem, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { selectOrderStateTransitionErrors } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { GROUP_ORDER_ROW_HEIGHT, ORDER_ROW_HEIGHT, OrderRow } from '../orderRow/OrderRow';
import type { OrderListProps } from './OrderList';
import { useSelectionInView } from './useSelectionInView';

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

// The last row can be moved out from under the pins.
const styles = StyleSheet.create({ rows: { paddingBottom: 104 } });
