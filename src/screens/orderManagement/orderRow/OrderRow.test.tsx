import { act, fireEvent, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import { useSelector } from 'react-redux';
import { ETA_COLORS } from '@/orderEngine/colors';
import { Circle } from '@/platform/drawing';
import { navigateAction } from '@/rdx/navigation/slice';
import { fetchOrdersAsyncAction, focusOrderAction, updatePollingMap } from '@/rdx/order/actions';
import { selectVisibleOrders } from '@/rdx/order/selectors';
import { makeOrderInfo, makePollingOrder, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { renderInApp } from '@/screens/testing/renderInApp';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderCard } from '../orderCard/OrderCard';
import { OrderRow } from './OrderRow';

const ids = $tid.screens.OrderManagement.OrderListRowInfo;

const List = () =>
  useSelector(selectVisibleOrders).map((order) => (
    <OrderRow key={order.full_order_id} order={order} selected={false} isLoading={false} isError={false} />
  ));

const store = (...orders: OrderInfo[]) => fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) });

/** What the polls tell of an order that is being cooked. */
const pollTime = (remaining: number, total = 1200, order_id = 500) => {
  const order_preparation_eta = {
    eta_computed_at_state: 'preparing' as const,
    remaining_preparation_duration_seconds: remaining,
    total_preparation_duration_seconds: total,
  };
  const order = makePollingOrder({ order_id, provider_state: 'preparing', order_preparation_eta });
  return updatePollingMap({ [order_id]: order });
};

const { positive, warning, negative } = ETA_COLORS;
const white = Colors.static.content.keyLight;

/** The colour of the ring, and how many per cent of it are drawn. */
const readRing = () => {
  const { stroke, strokeDasharray, strokeDashoffset } = screen.UNSAFE_getAllByType(Circle)[1]?.props ?? {};
  return [stroke, Math.round(100 * (1 - strokeDashoffset / strokeDasharray))];
};

test.each([
  [600, '10', white, positive, 50],
  [29, '0', white, positive, 0],
  [30, '1', white, positive, 0],
  [1500, '25', white, positive, 100],
  [-1, '0', white, warning, 0],
  [-30, '0', white, warning, 5],
  [-31, '-1', warning, warning, 5],
  [-90, '-1', warning, warning, 15],
  [-330, '-5', warning, warning, 55],
  [-331, '-6', negative, negative, 55],
  [-700, '-12', negative, negative, 100],
])('with %s seconds left, a row reads %s', (seconds, minutes, color, ringColor, fill) => {
  renderInApp(<List />, (dispatch) => {
    dispatch(store(makeOrderInfo({ state: 'preparing' })));
    dispatch(pollTime(seconds));
  });
  expect(screen.getByTestId(ids.ETA.time)).toHaveTextContent(minutes);
  expect(screen.getByTestId(ids.ETA.time)).toHaveStyle({ color });
  expect(readRing()).toEqual([ringColor, fill]);
});

test('a tap opens the order, then tells that it was looked at', () => {
  const app = renderInApp(<List />, (dispatch) => dispatch(store(makeOrderInfo())));
  fireEvent.press(screen.getByTestId($tid.screens.OrderManagement.OrderListRow));
  const params = { screen: 'OrderManagementOrderDetails', params: { orderId: '500' } };
  expect(app.store.actions.slice(-2)).toEqual([
    navigateAction({ appRoute: 'OrderManagementStack', params }),
    focusOrderAction({ orderId: '500' }),
  ]);
});

test('a changed order draws its own row and card anew, and passing time only the time, once it can be seen', () => {
  const noteCommit = jest.fn();
  const drawn = new Set<string>();
  /** Notes whenever its words are drawn. */
  const watch = (id: number, name: string) => {
    const eater = { ...makeOrderInfo().eater, partial_name: { text: name } };
    const order = makeOrderInfo({ order_id: id, full_order_id: String(id), state: 'preparing', eater });
    const total = { enumerable: true, get: () => drawn.add(order.full_order_id) && { text: '€21.00' } };
    return Object.defineProperty(order, 'total', total);
  };
  const shown = watch(1, 'Ann');
  const nothing = () => {};
  const app = renderInApp(
    <Profiler id="orders" onRender={noteCommit}>
      <List />
      <OrderCard order={shown} isDelayPanelOpened={false} openHelpScreen={nothing} openRejectOrderScreen={nothing} />
    </Profiler>,
    (dispatch) => dispatch(store(shown, watch(2, 'Bob'), watch(3, 'Cid'))),
  );
  const happen = (action: Parameters<typeof app.store.dispatch>[0]) => {
    drawn.clear();
    act(() => void app.store.dispatch(action));
    return [...drawn];
  };

  expect(happen(store(watch(2, 'Bert')))).toEqual(['2']);
  expect(screen.getByText('Bert')).toBeOnTheScreen();
  expect(happen(pollTime(600, 1200, 1))).toEqual([]);
  expect(screen.getByTestId(ids.ETA.time)).toHaveTextContent('10');
  noteCommit.mockClear();
  happen(pollTime(590, 1200, 1));
  expect(noteCommit).not.toHaveBeenCalled();
});
