import { act, renderHook } from '@testing-library/react-native';
import type { FlatList } from 'react-native';
import { useSelectionInView } from './OrderRows';

interface Props {
  orderIds: string[];
  selected?: string;
}

test('each change scrolls the selected row to the middle, unless the row is fully visible', () => {
  const scrollToIndex = jest.fn();
  const list = { current: { scrollToIndex } as Partial<FlatList<string>> as FlatList<string> };
  const { result, rerender } = renderHook(
    ({ orderIds, selected }: Props) => useSelectionInView(list, orderIds, selected),
    {
      initialProps: { orderIds: ['1', '2', '3'] },
    },
  );
  const reportInView = (...indexes: number[]) =>
    act(() =>
      result.current.noteViewableItems({
        viewableItems: indexes.map((index) => ({ key: '', index, isViewable: true, item: '' })),
      }),
    );
  const getScrolls = () => scrollToIndex.mock.calls.splice(0).map(([{ index }]) => index);

  rerender({ orderIds: ['1', '2', '3'], selected: '2' });
  expect(getScrolls()).toEqual([]);
  reportInView(0, 1);
  expect(getScrolls()).toEqual([]);
  rerender({ orderIds: ['1', '2', '3'], selected: '3' });
  expect(getScrolls()).toEqual([2]);
  reportInView(1, 2);
  // Staff tap the row that is only partly visible.
  act(() => result.current.noteTappedRow('1'));
  rerender({ orderIds: ['1', '2', '3'], selected: '1' });
  expect(getScrolls()).toEqual([]);
  rerender({ orderIds: ['1', '2', '3'], selected: '3' });
  reportInView(1, 2);
  // A new order is added at the top. The list scrolls to the old selection, then to the new one.
  rerender({ orderIds: ['4', '1', '2', '3'], selected: '3' });
  rerender({ orderIds: ['4', '1', '2', '3'], selected: '1' });
  expect(getScrolls()).toEqual([3, 1]);
  reportInView(0, 1);
  // Once accepted, an order moves down.
  rerender({ orderIds: ['4', '2', '3', '1'], selected: '1' });
  expect(getScrolls()).toEqual([3]);
  rerender({ orderIds: ['1', '2'], selected: '3' });
  expect(getScrolls()).toEqual([]);
});
