import type { UnknownAction } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import * as actions from './actions';
import { orderReducer } from './reducer';
import { makeOrderInfo, makePollingOrder, mapOrders } from './testing/orders';
import type { OrderSliceState } from './types';

const reduce = (state: OrderSliceState, ...steps: UnknownAction[]) => steps.reduce(orderReducer, state);
const initial = orderReducer(undefined, { type: 'start' });

const store = (...orders: Parameters<typeof mapOrders>) =>
  actions.fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) });
const request = (ids: number[], shouldIgnoreNewStateCheckOnSuccess?: boolean) =>
  actions.fetchOrdersAsyncAction.request({
    ordersPerProvider: [{ provider_id: 42, order_ids: ids }],
    shouldIgnoreNewStateCheckOnSuccess,
  });
const list = (...ids: number[]) =>
  actions.announcePollingResponse(
    makePollingAnnouncement(
      {},
      ids.map((order_id) => makePollingOrder({ order_id })),
    ),
  );

const run = (type: Parameters<typeof actions.runOrderCommandAction>[0]['type'], order_id?: string) =>
  actions.runOrderCommandAction({ type, payload: { order_id } });

describe('dismissed orders', () => {
  const dismissed = reduce(initial, store(makeOrderInfo()), actions.dismissOrderAction({ orderId: '500' }));

  it('stay dismissed while the polls list their number', () => {
    const later = reduce(
      dismissed,
      actions.removeOrdersFromOrderMapAction(['500']),
      actions.updateFailedOrdersMapAction({ 7: 'failed' }),
      actions.dismissOrderAction({ orderId: '7' }),
      actions.announcePollingResponse(makePollingAnnouncement({ listedOrderIds: [500, 7] })),
      store(makeOrderInfo()),
    );
    expect(later.dismissedOrders).toEqual({ 7: 7, 500: 500 });
    expect(later.ordersMap).toEqual({});
  });

  it('are removed once the polls no longer list them', () => {
    expect(reduce(dismissed, list(7)).dismissedOrders).toEqual({});
  });

  it('stay as long as the number of their table, for groups of a table', () => {
    const group = makeOrderInfo({ order_id: 700, full_order_id: '700-1', delivery_type: 'dine_in' });
    const state = reduce(initial, store(group), actions.dismissOrderAction({ orderId: '700-1' }));
    expect(reduce(state, list(700)).dismissedOrders).toEqual({ '700-1': 700 });
    expect(reduce(state, list()).dismissedOrders).toEqual({});
  });
});

describe('orders to fetch', () => {
  const asked = reduce(initial, list(1, 2), request([1], true), request([2]));

  it('stay until they are fetched', () => {
    const { success } = actions.fetchOrdersAsyncAction;
    const answered = reduce(asked, success({ ordersMap: {}, fetchedOrderIds: [2] }));
    expect(answered.ordersToFetch).toEqual({ 1: { provider_id: 42, shouldIgnoreNewStateCheckOnSuccess: true } });
    // Without `fetchedOrderIds`, as after a step that only the app knows, nothing changes.
    expect(reduce(asked, success({ ordersMap: {} }))).toBe(asked);
  });

  it('stay with their options when the request fails', () => {
    const ordersPerProvider = [{ provider_id: 42, order_ids: [1, 3] }];
    const failed = reduce(asked, actions.fetchOrdersAsyncAction.failure({ error: 'offline', ordersPerProvider }));
    expect(failed.ordersToFetch).toMatchObject({
      1: { shouldIgnoreNewStateCheckOnSuccess: true },
      2: { shouldIgnoreNewStateCheckOnSuccess: false },
      3: { shouldIgnoreNewStateCheckOnSuccess: false },
    });
  });

  it('are removed once the polls no longer list them', () => {
    expect(Object.keys(reduce(asked, list(2)).ordersToFetch)).toEqual(['2']);
  });

  it('do not include orders that are only mapped again', () => {
    const ordersPerProvider = [{ provider_id: 42, order_ids: [5] }];
    const step = actions.fetchOrdersAsyncAction.request({ ordersPerProvider, isForMockTransition: true });
    expect(reduce(initial, step)).toBe(initial);
  });
});

it('replaces the fetched orders and keeps the others', () => {
  const before = reduce(initial, store(makeOrderInfo(), makeOrderInfo({ order_id: 7, full_order_id: '7' })));
  const after = reduce(before, store(makeOrderInfo({ order_id: 7, full_order_id: '7', state: 'accepted' })));
  expect(after.ordersMap[7]?.state).toBe('accepted');
  expect(after.ordersMap[500]).toBe(before.ordersMap[500]);
});

it('merges marks into the current orders, and ignores those of removed orders', () => {
  const order = (id: number) => makeOrderInfo({ order_id: id, full_order_id: String(id), full_sorting_key: '10.0' });
  const marks = { full_sorting_key: '20.5' };
  const state = reduce(
    initial,
    store(order(1), order(2)),
    actions.removeOrdersFromOrderMapAction(['2']),
    store(order(3)),
    actions.setClientStoredPreparationDurationAction({ orderId: '1', preparationDuration: 900 }),
    actions.updateOrdersMap({ marks: { 1: marks, 2: marks } }),
  );
  const agreed = { client_stored_agreed_preparation_duration_seconds: 900 };
  expect(state.ordersMap).toEqual({ 1: { ...order(1), ...agreed, ...marks }, 3: order(3) });
});

it('counts the commands in flight, and clears them together', () => {
  const busy = reduce(initial, run('DO_ACCEPT', '500'), run('DO_DELAY', '500'));
  expect(busy.pendingActions).toEqual({ 500: 2 });
  expect(reduce(busy, actions.removeOrdersFromPendingActionsAction(['500'])).pendingActions).toEqual({});
});

describe('an order alert', () => {
  const { showOrderAlertAction: show, hideOrderAlertAction: hide } = actions;
  const auto = { alertType: 'incomingOrder', timestamp: 5, isAutomatedWhenNotAcceptingOrders: true } as const;
  const shown = reduce(initial, hide(auto), show({ alertType: 'incomingOrder', timestamp: 9 }));

  it('is also hidden by the action for another kind, which keeps the mark of an automatic dismissal', () => {
    const state = reduce(shown, hide({ alertType: 'failedOrder', timestamp: 10, isManual: true }));
    expect(state.visibleOrderAlertType).toBeUndefined();
    expect(state.isOrderAlertAutoDismissedWhenNotAcceptingOrders).toBe(true);
    expect(state.lastManualOrderAlertDismissalTimestamp).toBe(10);
  });

  it.each([
    ['a later hide', hide({ alertType: 'incomingOrder', timestamp: 10 })],
    ['a new order', actions.announcePollingResponse(makePollingAnnouncement({ hasNewOrders: true }))],
  ])('loses the mark of an automatic dismissal with %s', (_case, action) => {
    expect(reduce(shown, action).isOrderAlertAutoDismissedWhenNotAcceptingOrders).toBe(false);
  });
});

it('raises and clears the error of a command that failed', () => {
  const failure = { orderId: '500', orderState: 'accepted', pollingOrderState: 'accepted' } as const;
  const failed = reduce(initial, actions.setOrderStateTransitionWithError({ ...failure, isErrorVisible: true }));
  expect(failed.orderStateTransitionErrors[500]).toMatchObject({ forOrderState: 'accepted' });
  expect(failed.showOrderStateTransitionErrorModal).toEqual({ 500: true });
  const cleared = reduce(failed, actions.setOrderStateTransitionWithError({ ...failure, isErrorVisible: false }));
  expect(cleared).toEqual(initial);
});

it('mutes the cooking-time feedback for a number of orders, and unmutes it', () => {
  const { resetCookingTimeFeedbackMuteSettingsAction: reset } = actions;
  const muted = reduce(
    initial,
    actions.muteOrderCookingTimeFeedbackOverlayAction({ isMutedTillOrderCount: true, muteTillTime: 99 }),
    actions.incrementCountCookingTimeFeedbackMuteSettingsAction(),
  );
  expect(muted.cookingTimeFeedbackMuteSettings).toEqual({
    muteTillTime: 99,
    isMutedTillOrderCount: true,
    ordersCount: 1,
  });
  const ended = reduce(muted, reset({ shouldResetOrders: true, shouldResetTime: false }));
  expect(ended.cookingTimeFeedbackMuteSettings).toEqual({ muteTillTime: 99, isMutedTillOrderCount: false });
  const never = reduce(initial, reset({ shouldResetOrders: false, shouldResetTime: false }));
  expect(never.cookingTimeFeedbackMuteSettings).toEqual({ isMutedTillOrderCount: false });
});

it.each<[string, UnknownAction]>([
  ['a polling response without changes', list()],
  ['polling that stops twice', actions.stopPollingAction()],
  ['a command that is not sent to the platform', run('OPEN_REJECT', '500')],
  ['a command without an order', run('DO_ACCEPT', '')],
  ['an order without pending commands', actions.removeOrdersFromPendingActionsAction(['500'])],
  ['an unknown order', actions.confirmMockScheduledOrderStartPreparationAction({ orderId: '500' })],
  ['an order that left polling before', actions.removeOrdersFromPolling([500])],
  ['a sound that is no test', actions.playSoundAction({ sound: 'startPrepBeep' })],
  ['an empty fetch', store()],
])('returns the same state object after %s', (_case, action) => {
  expect(orderReducer(initial, action)).toBe(initial);
});

it('is empty again after a logout', () => {
  expect(reduce(initial, store(makeOrderInfo()), request([1]), cleanupStoreAction())).toEqual(initial);
});
