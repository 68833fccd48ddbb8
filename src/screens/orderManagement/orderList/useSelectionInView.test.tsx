import { act, renderHook } from '@testing-library/react-native';
import type { FlatList } from 'react-native';
import { useSelectionInView } from './OrderRows';
import type { Arrangement } from './useSteadyArrangement';

test('each change scrolls the selected row to the middle, unless the row is fully visible', () => {
  const scrollToIndex = jest.fn();
  const list = { current: { scrollToIndex } as Partial<FlatList<string>> as FlatList<string> };
  const { result, rerender } = renderHook((arrangement: Arrangement) => useSelectionInView(list, arrangement), {
    initialProps: { orderIds: ['1', '2', '3'] },
  });
  const reportInView = (...indexes: number[]) =>
    act(() =>
      result.current({
        viewableItems: indexes.map((index) => ({ key: '', index, isViewable: true, item: '' })),
      }),
    );
  const getScrolls = () => scrollToIndex.mock.calls.splice(0).map(([{ index }]) => index);

  rerender({ orderIds: ['1', '2', '3'], selectedOrderId: '2' });
  expect(getScrolls()).toEqual([]);
  reportInView(0, 1);
  expect(getScrolls()).toEqual([]);
  rerender({ orderIds: ['1', '2', '3'], selectedOrderId: '3' });
  expect(getScrolls()).toEqual([2]);
  reportInView(1, 2);
  // A new order is added at the top. The list scrolls to the old selection, then to the new one.
  rerender({ orderIds: ['4', '1', '2', '3'], selectedOrderId: '3' });
  rerender({ orderIds: ['4', '1', '2', '3'], selectedOrderId: '1' });
  expect(getScrolls()).toEqual([3, 1]);
  reportInView(0, 1);
  // Once accepted, an order moves down.
  rerender({ orderIds: ['4', '2', '3', '1'], selectedOrderId: '1' });
  expect(getScrolls()).toEqual([3]);
  rerender({ orderIds: ['1', '2'], selectedOrderId: '3' });
  expect(getScrolls()).toEqual([]);
});
