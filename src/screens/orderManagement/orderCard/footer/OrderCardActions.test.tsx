import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { navigateAction } from '@/rdx/navigation/slice';
import {
  orderPrimaryActionButtonPressedAction,
  orderPrimaryActionButtonShowedAction,
  removeOrdersFromPendingActionsAction,
  runOrderCommandAction,
} from '@/rdx/order/actions';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderCardActions } from './OrderCardActions';

type Type = OrderCommand['type'];
type Props = Partial<Parameters<typeof OrderCardActions>[0]>;

const command = (type: Type, changes: Partial<OrderCommand> = {}): OrderCommand => ({
  type,
  payload: { order_id: '500' },
  ...changes,
});
const failed = (type: Type, forOrderState: OrderInfo['state']) => ({
  failedOrderCommand: command(type),
  forOrderState,
});

const onActionButtonPress = jest.fn();
const openHelpScreen = jest.fn();
const openRejectOrderScreen = jest.fn();
afterEach(() => jest.clearAllMocks());

const start = (order: Partial<OrderInfo>, props: Props = {}, orientation: 'landscape' | 'portrait' = 'landscape') => {
  const callbacks = { onActionButtonPress, openHelpScreen, openRejectOrderScreen, isNextStepNew: false };
  return renderInApp(
    <OrderCardActions
      order={makeOrderInfo(order)}
      isInPendingState={false}
      isDelayPanelOpened={false}
      {...callbacks}
      {...props}
    />,
    (dispatch) => dispatch(setAppContentOrientationAction({ orientation })),
  );
};

const readText = (node: ReactTestInstance): string =>
  node.children.map((child) => (typeof child === 'string' ? child : readText(child))).join('');
const readButtons = () => screen.getAllByRole('button').map(readText);

const inState = (state: OrderInfo['state'], ...types: Type[]) => ({
  state,
  commands: types.map((type) => command(type)),
});
const waiting = inState('waiting_confirmation', 'OPEN_DELAY', 'DO_ACCEPT');
const preparing = inState('preparing', 'OPEN_HELP', 'DO_FINISH_PREPARATION');
const takingCash = inState('waiting_pickup', 'OPEN_HELP', 'OPEN_RECEIVE_TAKEAWAY_CASH');

test.each<[string, Partial<OrderInfo>, Props, string[]]>([
  ['is new', waiting, {}, ['Other', 'Accept and start preparing']],
  [
    'is new, and need not be cooked yet',
    { ...waiting, should_start_preparation_immediately: false },
    {},
    ['Other', 'Accept for later'],
  ],
  ['is new, for the counter', { ...waiting, delivery_type: 'takeaway' }, {}, ['Other', 'Accept']],
  ['is being cooked', preparing, {}, ['Get help', 'Ready For Pickup']],
  ['is being cooked for a table', { ...preparing, delivery_type: 'dine_in' }, {}, ['Get help', 'Ready']],
  ['is paid in cash', takingCash, {}, ['Get help', 'Received €21.00']],
  [
    'is paid in cash, with fees',
    { ...takingCash, total_price_breakdown: { final_price: '€23.50' } },
    {},
    ['Get help', 'Received €23.50'],
  ],
  ['has nothing left to do', inState('accepted', 'OPEN_HELP'), {}, ['Get help']],
  [
    'could not be accepted',
    waiting,
    { orderStateTransitionError: failed('DO_ACCEPT', 'waiting_confirmation') },
    ['Other', 'Try again'],
  ],
  [
    'could not be started by the app itself',
    preparing,
    { orderStateTransitionError: failed('DO_START_PREPARATION', 'preparing') },
    ['Get help', 'Ready For Pickup', 'Try again'],
  ],
  [
    'has moved on since a command failed',
    preparing,
    { orderStateTransitionError: failed('DO_ACCEPT', 'waiting_confirmation') },
    ['Get help', 'Ready For Pickup'],
  ],
  [
    'could not be accepted with a chosen time',
    waiting,
    { orderStateTransitionError: { forOrderState: 'waiting_confirmation' } },
    ['Other', 'Accept and start preparing'],
  ],
  ['is shown beside its cooking times', waiting, { isDelayPanelOpened: true }, ['Reject order', 'Get help']],
])('an order that %s', (_case, order, props, labels) => {
  start(order, props);
  expect(readButtons()).toEqual(labels);
});

test('in a column, the next step comes first', () => {
  start(waiting, {}, 'portrait');
  expect(readButtons()).toEqual(['Accept and start preparing', 'Other']);
});

test('while a command is in flight every button is disabled and shows a spinner', () => {
  start(waiting, { isInPendingState: true });
  expect(readButtons()).toEqual(['', '']);
  const accept = screen.getByRole('button', { name: 'Accept and start preparing', busy: true, disabled: true });
  expect(accept.props.testID).toBe('components.OrderCard.ActionButtonsContainer.actionBtn.loading');
  fireEvent.press(accept);
  expect(onActionButtonPress).not.toHaveBeenCalled();
});

test('until the last command is confirmed, the next one cannot be pressed', () => {
  const { store } = start(preparing);
  const canPress = (name: string) => screen.queryByRole('button', { name, disabled: false }) !== null;
  act(() => void store.dispatch(runOrderCommandAction(command('DO_ACCEPT'))));
  expect([canPress('Ready For Pickup'), canPress('Get help')]).toEqual([false, true]);
  act(() => void store.dispatch(removeOrdersFromPendingActionsAction(['500'])));
  expect(canPress('Ready For Pickup')).toBe(true);
});

test('each label is reported once, and a press is reported before its command runs', () => {
  const { store } = start(preparing);
  act(() => void store.dispatch(setAppContentOrientationAction({ orientation: 'portrait' })));
  const ready = { orderId: '500', actionName: 'Ready For Pickup' };
  expect(store.actions.filter(orderPrimaryActionButtonShowedAction.match)).toEqual([
    orderPrimaryActionButtonShowedAction(ready),
  ]);
  onActionButtonPress.mockImplementation(() =>
    expect(store.actions.at(-1)).toEqual(orderPrimaryActionButtonPressedAction(ready)),
  );
  fireEvent.press(screen.getByText('Ready For Pickup'));
  expect(onActionButtonPress.mock.calls).toEqual([[preparing.commands[1]]]);
});

test('"Other" slides the cooking times in, and navigates to their screen for portrait', () => {
  const slideLeft = jest.fn();
  const payload = { order_id: '500', recommended_cooking_durations: [600], discouraged_cooking_durations: [1200] };
  const { store } = start({ commands: [command('OPEN_DELAY', { payload })] }, { slideLeft });
  fireEvent.press(screen.getByText('Other'));
  expect(slideLeft).toHaveBeenCalledTimes(1);
  expect(store.actions.filter(navigateAction.match)).toMatchObject([
    {
      payload: {
        appRoute: 'OrderManagementStack',
        params: {
          screen: 'OrderManagementOrderDelay',
          params: { orderId: '500', recommendedCookingDurations: [600], discouragedCookingDurations: [1200] },
        },
      },
    },
  ]);
});
