import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Keyboard, Text } from 'react-native';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { fetchOrdersAsyncAction, hideOrderAlertAction, showOrderAlertAction } from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderAlertType, OrderInfo } from '@/rdx/order/types';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { launchSupportWebview } from '@/rdx/webappGateway/slice';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderAlertModal } from './OrderAlertModal';

const NOW = 1_700_000_000;

beforeEach(() => jest.useFakeTimers({ now: NOW * 1000 }));
afterEach(() => jest.useRealTimers());

const show = (alertType: OrderAlertType) => showOrderAlertAction({ alertType, timestamp: NOW * 1000 });
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
/** The alert is up, and whoever taps it has seen it. */
const settle = () => {
  pass(400);
  pass(1);
};

const draw = (...before: Action[]) => {
  const { store, navigation } = renderInApp(
    <>
      <CommonModal isVisible modalType={CommonModalType.Dialog}>
        <Text>A question</Text>
      </CommonModal>
      <OrderAlertModal />
    </>,
    (dispatch) => before.forEach(dispatch),
  );
  const happen = (action: Action) => act(() => void store.dispatch(action));
  settle();
  return { ...store, happen, navigation };
};

test.each<[OrderAlertType, string, string]>([
  ['incomingOrder', 'screens.IncomingOrderModal', 'New Orders'],
  ['failedOrder', 'screens.FailedOrderModal', 'Orders Failed'],
  ['scheduledOrder', 'screens.ScheduledOrderModal', 'Start preparation'],
])('an alert of the kind %s says what it is about; a tap dismisses it and counts as activity', (kind, id, title) => {
  const { actions } = draw(show(kind));
  expect(screen.getByTestId(`${id}.title`)).toHaveTextContent(title);
  fireEvent.press(screen.getByTestId(id));
  const dismissal = { alertType: kind, timestamp: Date.now(), isManual: true, shouldNavigate: true };
  expect(actions.slice(-2)).toEqual([hideOrderAlertAction(dismissal), notifyUserActivityAction()]);
});

test.each([
  ['AuthCustomerSupport', false],
  ['OrderHistoryStack', true],
])('with support open and %s in front, the tap leads to the order: %s', (route, shouldNavigate) => {
  const { actions, navigation } = draw(launchSupportWebview({ providerId: 42 }), show('incomingOrder'));
  jest.spyOn(navigation, 'getCurrentRouteName').mockReturnValue(route);
  fireEvent.press(screen.getByTestId('screens.IncomingOrderModal'));
  expect(actions.at(-2)).toMatchObject({ payload: { shouldNavigate } });
});

test('an alert takes the on-screen keyboard away', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const { happen } = draw();
  expect(dismiss).not.toHaveBeenCalled();
  happen(show('incomingOrder'));
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test('dialogs are out of sight while an alert is up, which no tap dismisses before it can be seen', () => {
  const { happen } = draw();
  const tap = () => fireEvent.press(screen.getByTestId('screens.IncomingOrderModal'));
  expect(screen.getByText('A question')).toBeOnTheScreen();
  happen(show('incomingOrder'));
  pass(200);
  tap();
  settle();
  expect(screen.queryByText('A question')).toBeNull();
  tap();
  pass(1000);
  expect(screen.getByText('A question')).toBeOnTheScreen();
});

const waiting = (order_id: number, secondsLeft: number, changes: Partial<OrderInfo> = {}) =>
  makeOrderInfo({ order_id, expected_timestamp_when_waiting_confirmation_expires: NOW + secondsLeft, ...changes });
const scheduled: Partial<OrderInfo> = { dispatch_type: 'scheduled' };

test.each<[string, OrderInfo[], string[]]>([
  ['one order', [waiting(1, 125)], ['1', 'Unaccepted order', 'Accept it in 2:05 or it will be rejected']],
  [
    'several, of which a scheduled one has time',
    [waiting(1, 4503), waiting(2, 5000), waiting(3, 60, scheduled)],
    ['3', 'Unaccepted orders', 'An order will be rejected in 75:03'],
  ],
  ['scheduled orders alone', [waiting(1, 125, scheduled)], ['1', 'Unaccepted scheduled order']],
  [
    'an order whose time is over',
    [waiting(1, -5)],
    ['1', 'Unaccepted order', 'Accept it in 0:00 or it will be rejected'],
  ],
  ['no order any more', [], ['0', 'Unaccepted orders', 'Accept it in 0:00 or it will be rejected']],
])('with the countdown: %s', (_, orders, texts) => {
  draw(
    setFlagsAction({ enable_incoming_orders_alert_with_countdown: true }),
    fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }),
    show('incomingOrder'),
  );
  expect(screen.getByTestId('screens.IncomingOrderModal')).toHaveTextContent(`${texts.join('')}View orders`);
});

test('the countdown follows the clock, not its own ticks', () => {
  draw(
    setFlagsAction({ enable_incoming_orders_alert_with_countdown: true }),
    fetchOrdersAsyncAction.success({ ordersMap: mapOrders(waiting(1, 125)) }),
    show('incomingOrder'),
  );
  jest.setSystemTime((NOW + 100) * 1000);
  pass(200);
  expect(screen.getByText('Accept it in 0:25 or it will be rejected')).toBeOnTheScreen();
});
