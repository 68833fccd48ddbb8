import { type RefObject, useCallback, useEffect, useRef } from 'react';
import type { FlatList, ViewToken } from 'react-native';
import type { OrderInfo } from '@/rdx/order/types';

interface Report {
  viewableItems: ViewToken<OrderInfo>[];
}

/** Brings the selected row to the middle of the list unless all of it shows already. */
export const useSelectionInView = (
  list: RefObject<FlatList<OrderInfo> | null>,
  orders: readonly OrderInfo[],
  selectedOrderId?: string,
) => {
  const viewableIndices = useRef(new Set<number | null>());
  const noteViewableItems = useCallback(({ viewableItems }: Report) => {
    viewableIndices.current = new Set(viewableItems.map(({ index }) => index));
  }, []);

  useEffect(() => {
    const index = orders.findIndex(({ full_order_id }) => full_order_id === selectedOrderId);
    if (index === -1 || viewableIndices.current.has(index)) return;
    list.current?.scrollToIndex({ index, viewPosition: 0.5 });
  }, [list, orders, selectedOrderId]);

  return noteViewableItems;
};
