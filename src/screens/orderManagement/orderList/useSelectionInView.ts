import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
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
  // Before its first report the list does not know its own height, and would not find the middle.
  const [isLaidOut, setIsLaidOut] = useState(false);
  const noteViewableItems = useCallback(({ viewableItems }: Report) => {
    viewableIndices.current = new Set(viewableItems.map(({ index }) => index));
    setIsLaidOut(true);
  }, []);

  useEffect(() => {
    const index = orders.findIndex(({ full_order_id }) => full_order_id === selectedOrderId);
    if (!isLaidOut || index === -1 || viewableIndices.current.has(index)) return;
    list.current?.scrollToIndex({ index, viewPosition: 0.5 });
  }, [list, orders, selectedOrderId, isLaidOut]);

  return noteViewableItems;
};
