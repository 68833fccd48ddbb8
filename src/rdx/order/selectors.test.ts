import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';
import { allReducers, type RootState } from '@/rdx/allReducers';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { fetchOrdersAsyncAction, hideOrderAlertAction, setOrderIsLateAction, updatePollingMap } from './actions';
import * as selectors from './selectors';
import { makeOrderInfo, makePollingOrder, mapOrders } from './testing/orders';
import type { OrderInfo } from './types';

const rootReducer = combineReducers(allReducers);
const reduce = (state: RootState | undefined, ...steps: UnknownAction[]) =>
  steps.reduce<RootState>((next, action) => rootReducer(next, action), rootReducer(state, { type: 'start' }));

const order = (id: number, changes: Partial<OrderInfo> = {}) =>
  makeOrderInfo({ order_id: id, full_order_id: String(id), ...changes });
const store = (...orders: OrderInfo[]) => fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) });
const poll = (...orders: Parameters<typeof makePollingOrder>[0][]) =>
  updatePollingMap(Object.fromEntries(orders.map(makePollingOrder).map((polled) => [polled.order_id, polled])));

const eta = (state: 'accepted' | 'preparing', remaining?: number, total = 900) => ({
  eta_computed_at_state: state,
  remaining_preparation_duration_seconds: remaining,
  total_preparation_duration_seconds: total,
});

describe('active orders', () => {
  const finished = order(500, { should_be_dismissed: true });
  const state = reduce(
    undefined,
    getProviderInfosAsyncAction.success(makeProviderInfos([43, 42])),
    store(finished, order(7)),
    poll({ order_id: 500 }, { order_id: 7 }, { order_id: 8 }),
  );

  it('are polled and not finished, even if they still have to be fetched', () => {
    expect(selectors.selectActiveOrderIds(state)).toEqual([7, 8]);
    expect(selectors.selectActiveOrderIdsPerProvider(state)).toEqual([{ provider_id: 42, order_ids: [7, 8] }]);
  });

  it('are grouped for polling by all providers of the account', () => {
    expect(selectors.selectActiveOrderIdsPerProviderForPolling(state)).toEqual([
      { provider_id: 43, order_ids: [] },
      { provider_id: 42, order_ids: [7, 8] },
    ]);
    expect(selectors.selectActiveOrderIdsPerProviderForPolling(reduce(undefined))).toBeUndefined();
  });

  it('keep the same list objects while a poll changes other things', () => {
    const lists = [
      selectors.selectActiveOrderIds,
      selectors.selectActiveOrderIdsPerProviderForPolling,
      selectors.selectVisibleOrders,
    ];
    const pollAgain = () => poll({ order_id: 500 }, { order_id: 7 }, { order_id: 8 });
    const earlier = reduce(state, pollAgain());
    const before = lists.map((select) => select(earlier));
    const later = reduce(earlier, pollAgain());
    expect(later.order.pollingOrdersMap).not.toBe(earlier.order.pollingOrdersMap);
    for (const [index, select] of lists.entries()) expect(select(later)).toBe(before[index]);
  });

  it('are found by their full ids, even if they still have to be fetched', () => {
    const group = order(7, { full_order_id: '7-1', provider_id: 43 });
    expect(selectors.selectProviderIdsForOrderIds(reduce(state, store(group)), ['7-1', '8', '99'])).toEqual([
      { provider_id: 43, order_ids: [7] },
      { provider_id: 42, order_ids: [8] },
    ]);
  });
});

it('groups the orders to fetch by provider', () => {
  const request = (provider_id: number, id: number) =>
    fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id, order_ids: [id] }] });
  expect(
    selectors.selectOrdersToFetchPerProvider(reduce(undefined, request(42, 1), request(43, 2), request(42, 3))),
  ).toEqual([
    { provider_id: 42, order_ids: [1, 3] },
    { provider_id: 43, order_ids: [2] },
  ]);
});

it.each([
  [
    ['10.700', '10.80', '9.999'],
    ['9.999', '10.80', '10.700'],
  ],
  [
    ['20.45', '20.5', '20.-30'],
    ['20.-30', '20.5', '20.45'],
  ],
  [
    ['20', '10.1', '20.0'],
    ['10.1', '20', '20.0'],
  ],
])('sorts %j by two whole numbers', (keys, expected) => {
  const orders = keys.map((full_sorting_key, index) => order(index + 1, { full_sorting_key }));
  const visible = selectors.getVisibleOrders(mapOrders(...orders, order(9, { is_visible: false })));
  expect(visible.map(({ full_sorting_key }) => full_sorting_key)).toEqual(expected);
});

it('finds the first order that needs attention', () => {
  const orders = mapOrders(
    order(1, { full_sorting_key: '20.9', should_show_start_preparation_alert: true }),
    order(2, { full_sorting_key: '20.1', should_show_start_preparation_alert: true }),
    order(3, { should_show_start_preparation_alert: true, is_start_preparation_alert_dismissed: true }),
    order(4, { should_show_failure_alert: true, is_visible: false }),
    order(5, { should_show_failure_alert: true, full_sorting_key: '40.0' }),
  );
  expect(selectors.getFirstMovedToPreparingOrderId(orders)).toBe('2');
  expect(selectors.getFirstPinnedFailedOrderId(orders)).toBe('5');
});

describe('preparation time', () => {
  const running = { ...order(500).short, should_start_progress_bar: true };
  const takeaway = { delivery_type: 'takeaway', dispatch_type: 'scheduled', average_cooking_time: 600 } as const;

  it.each<[string, Partial<OrderInfo>, ReturnType<typeof eta> | undefined, number]>([
    ['the whole time of a new order', {}, eta('accepted', 30, 1200), 20],
    ['89 seconds left', { short: running }, eta('preparing', 89), 1],
    ['90 seconds left', { short: running }, eta('preparing', 90), 2],
    ['an unknown time', { short: running }, undefined, 0],
    ["a scheduled takeaway order's usual time", takeaway, eta('accepted', 30, 1200), 10],
  ])('shows %s in minutes', (_case, changes, order_preparation_eta, expected) => {
    const state = reduce(undefined, store(order(500, changes)), poll({ order_preparation_eta }));
    expect(selectors.selectOrderETAToRender(state, '500')).toBe(expected);
  });

  const agreed = { client_stored_agreed_preparation_duration_seconds: 700 };

  it.each<[string, Partial<OrderInfo>, number | undefined, number, boolean]>([
    ['estimated for its state', { ...agreed, state: 'preparing' }, 300, 300, false],
    ['agreed at the acceptance', agreed, 300, 700, true],
    ['agreed at the acceptance if the estimate lacks it', { ...agreed, state: 'preparing' }, undefined, 700, true],
    ['polled for another state if nothing else is known', {}, 300, 300, true],
    [
      'left until a scheduled pick-up',
      { dispatch_type: 'scheduled', scheduled_order: { pick_up_timestamp: 1_700_000_060, is_preparing_stage: false } },
      300,
      60,
      true,
    ],
    ['polled for a scheduled order without a time', { dispatch_type: 'scheduled' }, 300, 300, true],
  ])('prints the time %s', (_case, changes, polledSeconds, remainingPreparationDurationSeconds, isClientStored) => {
    jest.useFakeTimers({ now: 1_700_000_000_000 });
    const polled = { order_preparation_eta: eta('preparing', polledSeconds) };
    const state = reduce(undefined, store(order(500, { state: 'accepted', ...changes })), poll(polled));
    expect(selectors.selectOptimisticReceiptPrintPreparationDurationData(state, '500')).toEqual({
      remainingPreparationDurationSeconds,
      isClientStored,
    });
    jest.useRealTimers();
  });
});

it('knows for a while that staff closed an alert', () => {
  const now = TarvAdjustedDate.now();
  const close = hideOrderAlertAction({ alertType: 'incomingOrder', timestamp: now - 1000, isManual: true });
  const { selectHasUserDismissedOrderAlertRecently: selectIsRecent } = selectors;
  expect(selectIsRecent(reduce(undefined), Number.MAX_VALUE)).toBe(false);
  expect([selectIsRecent(reduce(undefined, close), 60_000), selectIsRecent(reduce(undefined, close), 500)]).toEqual([
    true,
    false,
  ]);
});

it('shows feedback on the cooking time at its own order only', () => {
  const state = reduce(undefined, setOrderIsLateAction({ orderId: '500', diffSeconds: 240 }));
  const isShown = (id?: string) => selectors.selectShouldShowCookingTimeFeedbackOverlay(state, id);
  expect([isShown('500'), isShown('501'), isShown()]).toEqual([true, false, false]);
});
