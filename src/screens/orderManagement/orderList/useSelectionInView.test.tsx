import { act, renderHook } from '@testing-library/react-native';
import type { FlatList } from 'react-native';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { useSelectionInView } from './OrderRows';

const makeOrders = (...ids: string[]) => ids.map((full_order_id) => makeOrderInfo({ full_order_id }));

test('each change scrolls the selected row to the middle, unless the row is fully visible', () => {
  const scrollToIndex = jest.fn();
  const list = { current: { scrollToIndex } as Partial<FlatList<OrderInfo>> as FlatList<OrderInfo> };
  const { result, rerender } = renderHook(
    ({ orders, selected }: { orders: OrderInfo[]; selected?: string }) => useSelectionInView(list, orders, selected),
    { initialProps: { orders: makeOrders('1', '2', '3') } },
  );
  const reportInView = (...indexes: number[]) =>
    act(() =>
      result.current({
        viewableItems: indexes.map((index) => ({ key: '', index, isViewable: true, item: makeOrderInfo() })),
      }),
    );
  const getScrolls = () => scrollToIndex.mock.calls.splice(0).map(([{ index }]) => index);

  rerender({ orders: makeOrders('1', '2', '3'), selected: '2' });
  expect(getScrolls()).toEqual([]);
  reportInView(0, 1);
  expect(getScrolls()).toEqual([]);
  rerender({ orders: makeOrders('1', '2', '3'), selected: '3' });
  expect(getScrolls()).toEqual([2]);
  reportInView(1, 2);
  // A new order is added at the top. The list scrolls to the old selection, then to the new one.
  rerender({ orders: makeOrders('4', '1', '2', '3'), selected: '3' });
  rerender({ orders: makeOrders('4', '1', '2', '3'), selected: '1' });
  expect(getScrolls()).toEqual([3, 1]);
  reportInView(0, 1);
  // Once accepted, an order moves down.
  rerender({ orders: makeOrders('4', '2', '3', '1'), selected: '1' });
  expect(getScrolls()).toEqual([3]);
  rerender({ orders: makeOrders('1', '2'), selected: '3' });
  expect(getScrolls()).toEqual([]);
});
