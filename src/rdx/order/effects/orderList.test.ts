import { navigateAction } from '@/rdx/navigation/slice';
import { startStore } from '@/rdx/testing/startStore';
import {
  fetchOrdersAsyncAction,
  runOrderCommandAction,
  sortOrdersAction,
  updateOrdersMap,
  updatePollingMap,
} from '../actions';
import { makeOrderInfo, makePollingOrder, mapOrders } from '../testing/orders';
import type { OrderInfo } from '../types';
import { orderListEpics } from './orderListEpics';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const order = (id: number, secondsLeft: number, changes: Partial<OrderInfo> = {}) => {
  const order_preparation_eta = {
    eta_computed_at_state: 'waiting_confirmation',
    remaining_preparation_duration_seconds: secondsLeft,
    total_preparation_duration_seconds: 900,
  } as const;
  return {
    polled: makePollingOrder({ order_id: id, order_preparation_eta }),
    info: makeOrderInfo({ order_id: id, full_order_id: String(id), full_sorting_key: `10.${secondsLeft}`, ...changes }),
  };
};

const startWith = (...orders: ReturnType<typeof order>[]) => {
  const store = startStore(orderListEpics);
  store.dispatch(updatePollingMap(Object.fromEntries(orders.map(({ polled }) => [polled.order_id, polled]))));
  store.dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders.map(({ info }) => info)) }));
  return { ...store, info: (id: number) => store.getState().order.ordersMap[id] };
};

const open = (orderId: string) =>
  navigateAction({
    appRoute: 'OrderManagementStack',
    params: { screen: 'OrderManagementOrderDetails', params: { orderId } },
  });

describe('a tap on an alert or pin opens its order', () => {
  it('new orders become visible, and the most urgent one opens', () => {
    const hidden = { is_visible: false };
    const { dispatch, actions, info } = startWith(order(1, 700, hidden), order(2, 80, hidden));
    dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true }));
    expect(actions.at(-1)).toEqual(open('2'));
    expect([info(1)?.is_visible, info(2)?.is_visible]).toEqual([true, true]);
  });

  it('while the first new order is being accepted, the next one opens', () => {
    const { dispatch, actions } = startWith(order(1, 80), order(2, 700));
    dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '1' } }));
    dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true }));
    expect(actions.at(-1)).toEqual(open('2'));
  });

  it.each<[string, number, number]>([
    ['opens once it has been fetched, and no other one in its place', 0, 1],
    ['does not open any more after ten seconds', 10_000, 0],
  ])('a new order that the app does not know yet %s', (_case, delay, count) => {
    const cooking: Partial<OrderInfo> = { state: 'preparing', notification_pin: null };
    const { dispatch, actions } = startWith(order(1, 80, cooking));
    const fetch = (...orders: ReturnType<typeof order>[]) =>
      dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders.map(({ info }) => info)) }));
    dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true, isActionSourceOrderAlert: true }));
    fetch(order(1, 70, cooking));
    jest.advanceTimersByTime(delay);
    fetch(order(2, 700, { is_visible: false }));
    expect(actions.filter(navigateAction.match)).toEqual(Array(count).fill(open('2')));
    // Analytics count the tap on the alert with the sorting that finds the order.
    const sortings = actions.filter(updateOrdersMap.match).map(({ payload }) => payload.isActionSourceOrderAlert);
    expect(sortings).toEqual([true, ...Array(count).fill(true)]);
  });

  it.each<[string, Parameters<typeof sortOrdersAction>[0], Partial<OrderInfo>, Partial<OrderInfo>]>([
    [
      'that has to be started',
      { shouldSelectFirstMovedToPreparingOrder: true },
      { should_show_start_preparation_alert: true },
      { is_start_preparation_alert_dismissed: true },
    ],
    [
      'that failed',
      { shouldSelectFirstFailedOrder: true },
      { should_show_failure_alert: true },
      // Not undefined: otherwise the next fetch would set it to true again.
      { should_show_failure_alert: false },
    ],
  ])('an order %s needs no more attention', (_case, options, before, after) => {
    const { dispatch, actions, info } = startWith(order(1, 700, before), order(2, 80));
    dispatch(sortOrdersAction(options));
    expect(actions.at(-1)).toEqual(open('1'));
    expect(info(1)).toMatchObject(after);
  });
});

it('sorting does not change orders that keep their place', () => {
  const { dispatch, info } = startWith(order(1, 700), order(2, 80, { full_sorting_key: '10.90' }));
  const before = [info(1), info(2)];
  dispatch(sortOrdersAction({}));
  expect([info(1) === before[0], info(2) === before[1], info(2)?.full_sorting_key]).toEqual([true, false, '10.80']);
});
