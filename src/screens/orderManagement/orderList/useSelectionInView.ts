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
  // By order and not by place: new orders move the others down before the list reports again.
  const viewableOrderIds = useRef(new Set<string>());
  // Before its first report the list does not know its own height, and would not find the middle.
  const [isLaidOut, setIsLaidOut] = useState(false);
  const noteViewableItems = useCallback(({ viewableItems }: Report) => {
    viewableOrderIds.current = new Set(viewableItems.map(({ key }) => key));
    setIsLaidOut(true);
  }, []);

  useEffect(() => {
    if (!isLaidOut || !selectedOrderId || viewableOrderIds.current.has(selectedOrderId)) return;
    const index = orders.findIndex(({ full_order_id }) => full_order_id === selectedOrderId);
    if (index === -1) return;
    list.current?.scrollToIndex({ index, viewPosition: 0.5 });
    // What showed until now leaves.
    viewableOrderIds.current.clear();
  }, [list, orders, selectedOrderId, isLaidOut]);

  return noteViewableItems;
};
