import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import { navigateAction } from '@/rdx/navigation/slice';
import { fetchOrdersAsyncAction, removeOrdersFromOrderMapAction, updateOrdersMap } from '@/rdx/order/actions';
import { selectVisibleOrders } from '@/rdx/order/selectors';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderRows } from './OrderRows';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

const List = () => <OrderRows orders={useSelector(selectVisibleOrders)} pendingActions={{}} isInView />;

const start = () => {
  const storeOrder = (id: number, place: number) => {
    const order = {
      order_id: id,
      full_order_id: String(id),
      order_reference_id: `R${id}`,
      full_sorting_key: `10.${place}`,
    };
    return fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo(order)) });
  };
  const { store } = renderInApp(<List />, (dispatch) => {
    for (const id of [1, 2, 3]) dispatch(storeOrder(id, id));
  });
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  pass(5000);
  return {
    pass,
    /** Sorts the order into another place. */
    move: (id: number, place: number) => dispatch(storeOrder(id, place)),
    remove: (id: number) => dispatch(removeOrdersFromOrderMapAction([String(id)])),
    listRows: () =>
      screen
        .getAllByTestId($tid.screens.OrderManagement.OrderListRow)
        .map((row) => [1, 2, 3, 4].find((id) => within(row).queryByText(new RegExp(`#R${id}$`)))),
    /** Returns how many orders have been opened so far. */
    tap: (id: number) => {
      const nativeEvent = { pageX: 100, pageY: 100 * id };
      fireEvent.press(screen.getByText(new RegExp(`#R${id}$`)), { nativeEvent });
      return store.actions.filter(navigateAction.match).length;
    },
  };
};

test('while staff work through the list, every row stays in its place until a new order comes', () => {
  const { pass, move, remove, listRows, tap } = start();
  tap(1);
  pass(500);
  move(1, 9);
  remove(2);
  expect(listRows()).toEqual([1, 3]);
  tap(3);
  pass(2800);
  expect(listRows()).toEqual([1, 3]);
  pass(300);
  expect(listRows()).toEqual([3, 1]);
  tap(3);
  move(3, 9.5);
  expect(listRows()).toEqual([3, 1]);
  move(4, 0);
  expect(listRows()).toEqual([4, 1, 3]);
});

test('the list is sorted after half a minute, even if staff never pause', () => {
  const { pass, move, listRows, tap } = start();
  tap(1);
  move(1, 9);
  for (let second = 2; second < 30; second += 2) {
    pass(2000);
    tap(3);
  }
  expect(listRows()).toEqual([1, 2, 3]);
  pass(2000);
  expect(listRows()).toEqual([2, 3, 1]);
});

test('a row that has just moved under the finger does not open', () => {
  const { pass, remove, tap } = start();
  remove(1);
  pass(250);
  expect(tap(3)).toBe(0);
  pass(100);
  expect(tap(3)).toBe(1);
});

test('a new order renders no other row again, though sorting gives each order a new key', () => {
  const rendered = new Set<string>();
  /** An order that records the renders of its row, which reads the total. */
  const makeWatchedOrder = (id: string, is_visible: boolean) => {
    const total = Object.defineProperty({ text: '' }, 'text', { get: () => rendered.add(id) && '€21.00' });
    return makeOrderInfo({ full_order_id: id, is_visible, total });
  };
  const ordersMap = mapOrders(makeWatchedOrder('1', true), makeWatchedOrder('2', false));
  const { store } = renderInApp(<List />, (dispatch) => dispatch(fetchOrdersAsyncAction.success({ ordersMap })));
  rendered.clear();
  const marks = { 1: { full_sorting_key: '10.600' }, 2: { full_sorting_key: '10.900', is_visible: true } };
  act(() => void store.dispatch(updateOrdersMap({ marks })));
  expect([...rendered]).toEqual(['2']);
});
