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
import { Settings } from '@/rdx/settings/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderCard } from '../orderCard/OrderCard';
import { OrderRows } from '../orderList/OrderRows';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

const ids = $tid.screens.OrderManagement.OrderListRowInfo;

const List = () => <OrderRows orders={useSelector(selectVisibleOrders)} pendingActions={{}} isInView />;

const nothing = () => {};

const Card = ({ order }: { order: OrderInfo }) => (
  <OrderCard order={order} isDelayPanelOpened={false} openHelpScreen={nothing} openRejectOrderScreen={nothing} />
);

const storeOrders = (...orders: OrderInfo[]) => fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) });

/** A poll that reports the times of an order in preparation. */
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

/** The colour of the ring, and the percentage that is filled. */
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
])('with %s seconds left, a row shows %s', (seconds, minutes, color, ringColor, fill) => {
  renderInApp(<List />, (dispatch) => {
    dispatch(storeOrders(makeOrderInfo({ state: 'preparing' })));
    dispatch(pollTime(seconds));
  });
  expect(screen.getByTestId(ids.ETA.time)).toHaveTextContent(minutes);
  expect(screen.getByTestId(ids.ETA.time)).toHaveStyle({ color });
  expect(readRing()).toEqual([ringColor, fill]);
});

test('a tap opens the order, then reports it as focused', () => {
  const app = renderInApp(<List />, (dispatch) => dispatch(storeOrders(makeOrderInfo())));
  fireEvent.press(screen.getByTestId($tid.screens.OrderManagement.OrderListRow));
  const params = { screen: 'OrderManagementOrderDetails', params: { orderId: '500' } };
  expect(app.store.actions.slice(-2)).toEqual([
    navigateAction({ appRoute: 'OrderManagementStack', params }),
    focusOrderAction({ orderId: '500' }),
  ]);
});

test('after staff correct the time zone, the agreed time and that of a finished order are right within a minute', () => {
  const offset = jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-120);
  const noon = Date.UTC(2026, 6, 6, 12) / 1000;
  const { short } = makeOrderInfo();
  const { scheduledRegular: text_intl_id, scheduledValue: value_intl_id } = $tk.components.OrderCard.infoETA;
  const scheduled = makeOrderInfo({
    scheduled_order: { pick_up_timestamp: noon, is_preparing_stage: false },
    short: { ...short, eta_type: 'scheduledTime' },
    show_info_eta: { text_intl_id, value_intl_id, client_name: null, should_hide_eta_value: false },
  });
  const finished = makeOrderInfo({
    full_order_id: '501',
    timestamp_when_preparation_was_finished: noon,
    short: { ...short, eta_type: 'empty', status_label: {} },
  });
  renderInApp(
    <>
      <List />
      <Card order={scheduled} />
    </>,
    (dispatch) => {
      dispatch(storeOrders(scheduled, finished));
      dispatch(Settings.enableDisplayingPreparationCompletionTimestamp.set(true));
    },
  );
  expect(screen.getAllByText(/14:00/)).toHaveLength(3);
  offset.mockReturnValue(-240);
  act(() => jest.advanceTimersByTime(60_000));
  expect(screen.getAllByText(/16:00/)).toHaveLength(3);
  offset.mockRestore();
});

test('a changed order re-renders only its own row and card, and a poll only the minutes, once they change', () => {
  const onCommit = jest.fn();
  const rendered = new Set<string>();
  /** An order that records each render of its texts, which read the total. */
  const makeWatchedOrder = (id: number, name: string) => {
    const eater = { ...makeOrderInfo().eater, partial_name: { text: name } };
    const order = makeOrderInfo({ order_id: id, full_order_id: String(id), state: 'preparing', eater });
    const total = { enumerable: true, get: () => rendered.add(order.full_order_id) && { text: '€21.00' } };
    return Object.defineProperty(order, 'total', total);
  };
  const shown = makeWatchedOrder(1, 'Ann');
  const app = renderInApp(
    <Profiler id="orders" onRender={onCommit}>
      <List />
      <Card order={shown} />
    </Profiler>,
    (dispatch) => dispatch(storeOrders(shown, makeWatchedOrder(2, 'Bob'), makeWatchedOrder(3, 'Cid'))),
  );
  const dispatch = (action: Parameters<typeof app.store.dispatch>[0]) => {
    rendered.clear();
    act(() => void app.store.dispatch(action));
    return [...rendered];
  };

  expect(dispatch(storeOrders(makeWatchedOrder(2, 'Bert')))).toEqual(['2']);
  expect(screen.getByText('Bert')).toBeOnTheScreen();
  expect(dispatch(pollTime(600, 1200, 1))).toEqual([]);
  expect(screen.getByTestId(ids.ETA.time)).toHaveTextContent('10');
  onCommit.mockClear();
  dispatch(pollTime(590, 1200, 1));
  expect(onCommit).not.toHaveBeenCalled();
});
