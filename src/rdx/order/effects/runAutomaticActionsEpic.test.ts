import { combineEpics } from '@/foundation/effects/combineEpics';
import { noteTap } from '@/platform/touchables/blindTaps';
import { startStore } from '@/rdx/testing/startStore';
import { fetchOrdersAsyncAction, playSoundAction, runOrderCommandAction, stopSoundAction } from '../actions';
import { makeOrderInfo, mapOrders } from '../testing/orders';
import type { OrderCommand, OrderInfo } from '../types';
import { runAutomaticActionsEpic } from './runAutomaticActionsEpic';

const ring = 'incomingOrderRing';

const accept = (id: number): OrderCommand => ({ type: 'DO_ACCEPT', payload: { order_id: String(id) } });

/** An order that the app accepts automatically, after a sound. */
const automatic = (order_id: number, priority = 0, changes: Partial<OrderInfo> = {}) => {
  const sound = { type: ring, priority, max_duration_millis: 6500 } as const;
  const automatic_commands = [{ ...accept(order_id), sound }];
  return makeOrderInfo({ order_id, full_order_id: String(order_id), automatic_commands, ...changes });
};

const start = () => {
  const { dispatch, actions } = startStore(combineEpics(runAutomaticActionsEpic));
  return {
    dispatch,
    bring: (...orders: OrderInfo[]) => {
      dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }));
      jest.advanceTimersByTime(0);
      return actions.splice(0).slice(1);
    },
    wait: (ms: number) => {
      jest.advanceTimersByTime(ms);
      return actions.splice(0);
    },
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('plays the sound of one order and accepts it after three seconds; the others are accepted at once', () => {
  const { bring, wait } = start();
  expect(bring(automatic(7, 5), automatic(9), automatic(8), automatic(6, 0, { has_new_state: false }))).toEqual([
    playSoundAction({ sound: ring }),
    runOrderCommandAction(accept(7)),
    runOrderCommandAction(accept(9)),
  ]);
  expect(wait(2999)).toEqual([]);
  expect(wait(1)).toEqual([runOrderCommandAction(accept(8))]);
  expect(wait(3500)).toEqual([stopSoundAction(ring)]);
});

it('accepts the groups of a table, but not its base record', () => {
  const atTable: Partial<OrderInfo> = { delivery_type: 'dine_in', automatic_commands: [accept(7)] };
  const group = automatic(7, 0, { ...atTable, full_order_id: '7-1' });
  expect(start().bring(automatic(7, 0, atTable), group)).toEqual([runOrderCommandAction(accept(7))]);
});

it('does not accept an order again that left and came back while its acceptance was pending', () => {
  const { bring, dispatch, wait } = start();
  dispatch(runOrderCommandAction(accept(7)));
  wait(0);
  expect(bring(automatic(7))).toEqual([]);
  expect(wait(5000)).toEqual([]);
});

it('does nothing if the order changed its state during the sound', () => {
  const { bring, wait } = start();
  bring(automatic(7));
  bring(makeOrderInfo({ order_id: 7, full_order_id: '7', state: 'rejected' }));
  expect(wait(5000)).toEqual([]);
});

it('does not accept an order that staff are rejecting', () => {
  const { dispatch, bring, wait } = start();
  bring(automatic(7));
  dispatch(runOrderCommandAction({ type: 'DO_REJECT', payload: { order_id: '7' } }));
  wait(0);
  expect(wait(6500)).toEqual([stopSoundAction(ring)]);
});

it('waits for a finger that may be on a button, but not for long', () => {
  const { bring, wait } = start();
  bring(automatic(7));
  wait(2900);
  noteTap({});
  expect(wait(500)).toEqual([]);
  noteTap({});
  expect(wait(100)).toEqual([runOrderCommandAction(accept(7))]);
});

it('does not accept it when the connection returns and all orders are checked again', () => {
  const { dispatch, bring, wait } = start();
  const known = automatic(7, 0, { has_new_state: false });
  dispatch(runOrderCommandAction({ type: 'DO_REJECT', payload: { order_id: '7' } }));
  wait(0);
  const ordersMap = mapOrders(known);
  dispatch(fetchOrdersAsyncAction.success({ ordersMap, shouldIgnoreNewStateCheckOnSuccess: true }));
  expect(wait(6500).slice(1)).toEqual([]);
  expect(bring(known)).toEqual([]);
});

it('does not stop a sound that started again for another order', () => {
  const { dispatch, bring, wait } = start();
  bring(automatic(7));
  dispatch(playSoundAction({ sound: ring }));
  expect(wait(60_000)).toEqual([playSoundAction({ sound: ring }), runOrderCommandAction(accept(7))]);
});
