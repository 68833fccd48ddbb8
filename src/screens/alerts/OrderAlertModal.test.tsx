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
/** Waits until the alert has slid in and accepts taps. */
const settle = () => {
  pass(400);
  pass(1);
};

const renderAlert = (...before: Action[]) => {
  const { store, navigation } = renderInApp(
    <>
      <CommonModal isVisible modalType={CommonModalType.Dialog}>
        <Text>A question</Text>
      </CommonModal>
      <OrderAlertModal />
    </>,
    (dispatch) => before.forEach(dispatch),
  );
  const dispatch = (action: Action) => act(() => void store.dispatch(action));
  settle();
  return { ...store, dispatch, navigation };
};

test.each<[OrderAlertType, string, string]>([
  ['incomingOrder', 'screens.IncomingOrderModal', 'New Orders'],
  ['failedOrder', 'screens.FailedOrderModal', 'Orders Failed'],
  ['scheduledOrder', 'screens.ScheduledOrderModal', 'Start preparation'],
])('an alert of the kind %s says what it is about; a tap dismisses it and counts as activity', (kind, id, title) => {
  const { actions } = renderAlert(show(kind));
  expect(screen.getByTestId(`${id}.title`)).toHaveTextContent(title);
  fireEvent.press(screen.getByTestId(id));
  const dismissal = { alertType: kind, timestamp: Date.now(), isManual: true, shouldNavigate: true };
  expect(actions.slice(-2)).toEqual([hideOrderAlertAction(dismissal), notifyUserActivityAction()]);
});

test.each([
  ['AuthCustomerSupport', false],
  ['OrderHistoryStack', true],
])('with support open and %s in front, the tap leads to the order: %s', (route, shouldNavigate) => {
  const { actions, navigation } = renderAlert(launchSupportWebview({ providerId: 42 }), show('incomingOrder'));
  jest.spyOn(navigation, 'getCurrentRouteName').mockReturnValue(route);
  fireEvent.press(screen.getByTestId('screens.IncomingOrderModal'));
  expect(actions.at(-2)).toMatchObject({ payload: { shouldNavigate } });
});

test('an alert closes the on-screen keyboard', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const { dispatch } = renderAlert();
  expect(dismiss).not.toHaveBeenCalled();
  dispatch(show('incomingOrder'));
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test('an alert hides dialogs, and ignores taps until it has slid in', () => {
  const { dispatch } = renderAlert();
  const tap = () => fireEvent.press(screen.getByTestId('screens.IncomingOrderModal'));
  expect(screen.getByText('A question')).toBeOnTheScreen();
  dispatch(show('incomingOrder'));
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
    'several orders, of which the scheduled one is not urgent',
    [waiting(1, 4503), waiting(2, 5000), waiting(3, 60, scheduled)],
    ['3', 'Unaccepted orders', 'An order will be rejected in 75:03'],
  ],
  ['scheduled orders alone', [waiting(1, 125, scheduled)], ['1', 'Unaccepted scheduled order']],
  [
    'an order whose deadline has passed',
    [waiting(1, -5)],
    ['1', 'Unaccepted order', 'Accept it in 0:00 or it will be rejected'],
  ],
  ['no orders left', [], ['0', 'Unaccepted orders', 'Accept it in 0:00 or it will be rejected']],
])('with the countdown: %s', (_, orders, texts) => {
  renderAlert(
    setFlagsAction({ enable_incoming_orders_alert_with_countdown: true }),
    fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }),
    show('incomingOrder'),
  );
  expect(screen.getByTestId('screens.IncomingOrderModal')).toHaveTextContent(`${texts.join('')}View orders`);
});

test('the countdown reads the clock instead of counting its ticks', () => {
  renderAlert(
    setFlagsAction({ enable_incoming_orders_alert_with_countdown: true }),
    fetchOrdersAsyncAction.success({ ordersMap: mapOrders(waiting(1, 125)) }),
    show('incomingOrder'),
  );
  jest.setSystemTime((NOW + 100) * 1000);
  pass(200);
  expect(screen.getByText('Accept it in 0:25 or it will be rejected')).toBeOnTheScreen();
});
