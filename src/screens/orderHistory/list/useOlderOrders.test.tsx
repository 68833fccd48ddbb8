import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { fetchOrderDetailsForOrderHistoryPageAction, populateNextOlderPageAction } from '@/rdx/orderHistory/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { useOlderOrders } from './useOlderOrders';

const { request, failure } = fetchOrderDetailsForOrderHistoryPageAction;
const context = 'populateOlderPages';

const List = () => <ScrollView testID="list" {...useOlderOrders(42, 1000)} />;

test('after a failure, older orders are requested when staff scroll on, but not when the list moves by itself', () => {
  const { store } = renderInApp(<List />);
  const start = () => act(() => void store.dispatch(request({ providerId: 42, start: 0, end: 1, context })));
  const fail = () => act(() => void store.dispatch(failure({ error: null, context })));
  const scrollTo = (y: number) => {
    fireEvent.scroll(screen.getByTestId('list'), { nativeEvent: { contentOffset: { y } } });
    return store.actions.filter(populateNextOlderPageAction.match).length;
  };
  fireEvent(screen.getByTestId('list'), 'layout', { nativeEvent: { layout: { height: 400 } } });
  fail();
  expect(scrollTo(600)).toBe(1);
  start();
  scrollTo(500);
  fail();
  expect([600, 500, 600].map(scrollTo)).toEqual([1, 1, 2]);
});
