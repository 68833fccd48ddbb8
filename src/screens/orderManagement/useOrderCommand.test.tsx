import { act } from '@testing-library/react-native';
import { logger } from '@/foundation/logger';
import {
  removeOrdersFromPendingActionsAction,
  runOrderCommandAction,
  setPendingOrderTransitionRequestFinished,
} from '@/rdx/order/actions';
import type { OrderCommand } from '@/rdx/order/types';
import { renderInApp } from '../testing/renderInApp';
import { useOrderCommand } from './useOrderCommand';

const command = (type: OrderCommand['type'], order_id = 'a'): OrderCommand => ({ type, payload: { order_id } });

const start = (orderId?: string) => {
  let hook: ReturnType<typeof useOrderCommand> | undefined;
  const Probe = () => {
    hook = useOrderCommand(orderId);
    return null;
  };
  const { store } = renderInApp(<Probe />);
  return {
    /** Runs all commands before the next render, as when staff tap quickly. */
    run: (...commands: OrderCommand[]) => {
      store.actions.length = 0;
      act(() => {
        for (const each of commands) hook?.runAction(each);
      });
      return store.actions;
    },
    dispatch: (...actions: Parameters<typeof store.dispatch>[0][]) =>
      act(() => {
        for (const action of actions) store.dispatch(action);
      }),
    isPending: () => hook?.isInPendingState,
  };
};

const warn = jest.spyOn(logger, 'warn').mockImplementation(() => {});
afterEach(() => warn.mockClear());

test('two fast taps send one command', () => {
  const accept = command('DO_ACCEPT');
  expect(start('a').run(accept, accept)).toEqual([runOrderCommandAction(accept)]);
  expect(warn.mock.calls).toEqual([[expect.any(String), { isInPendingState: true, orderId: 'a' }, 'appLog']]);
});

test.each<[OrderCommand['type'], boolean]>([
  ['DO_ACCEPT', true],
  ['DO_DELAY', true],
  ['DO_REJECT', true],
  ['DO_DISMISS', false],
  ['OPEN_RECEIVE_COURIER_CASH', false],
])('%s makes the buttons pending: %s', (type, isWaiting) => {
  const { run, isPending } = start('a');
  expect(run(command(type)).at(-1)).toEqual(runOrderCommandAction(command(type)));
  expect(isPending()).toBe(isWaiting);
});

test('the buttons are enabled once the order has moved on, but commands are ignored until polls confirm the last one', () => {
  const { run, dispatch, isPending } = start('a');
  run(command('DO_ACCEPT'));
  dispatch(setPendingOrderTransitionRequestFinished('a'));
  expect(isPending()).toBe(false);
  expect(run(command('DO_DISMISS'))).toEqual([]);
  dispatch(removeOrdersFromPendingActionsAction(['a']));
  expect(run(command('DO_DISMISS'))).toHaveLength(1);
});

test('a command in flight does not block other orders, and without an order nothing runs', () => {
  const { run, dispatch } = start('b');
  dispatch(runOrderCommandAction(command('DO_ACCEPT', 'a')));
  expect(run(command('DO_ACCEPT', 'b'))).toHaveLength(1);
  expect(start().run(command('DO_ACCEPT'))).toEqual([]);
});
