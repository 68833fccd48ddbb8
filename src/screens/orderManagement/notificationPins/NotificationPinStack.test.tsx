import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { fetchOrdersAsyncAction, showOrderAlertAction, sortOrdersAction } from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { AppServicesContext, useAppServices } from '@/screens/generic/AppServicesContext';
import { renderInApp } from '@/screens/testing/renderInApp';
import { NotificationPinStack } from './NotificationPinStack';
import { getOrderNotificationCounts } from './selectOrderNotificationCounts';

const makeOrders = (count: number, changes: Partial<OrderInfo>) =>
  Array.from({ length: count }, (_, index) =>
    makeOrderInfo({ ...changes, full_order_id: `${changes.order_id}-${index}` }),
  );

const Pins = () => (
  <AppServicesContext value={{ ...useAppServices(), analytics: new AnalyticsService() }}>
    <NotificationPinStack />
  </AppServicesContext>
);

test.each<[string, Partial<OrderInfo>, object]>([
  ['waits for acceptance', {}, { UNACCEPTED: 1 }],
  ['waits for acceptance and is not in the list yet', { is_visible: false }, { UNACCEPTED: 1 }],
  ['needs nothing', { notification_pin: null }, {}],
  [
    'is to be started, although it also failed',
    { should_show_start_preparation_alert: true, should_show_failure_alert: true },
    { START_PREPARING: 1 },
  ],
  [
    'is to be started, with its alert dismissed',
    {
      notification_pin: { type: 'START_PREPARING' },
      should_show_start_preparation_alert: true,
      is_start_preparation_alert_dismissed: true,
    },
    {},
  ],
  ['failed', { notification_pin: { type: 'FAILED' }, should_show_failure_alert: true }, { FAILED: 1 }],
  ['failed, with its alert dismissed', { notification_pin: { type: 'FAILED' }, should_show_failure_alert: false }, {}],
  ['is the base order of a table', { delivery_type: 'dine_in', full_order_id: '500' }, {}],
])('an order that %s', (_, changes, counts) => {
  expect(getOrderNotificationCounts(mapOrders(makeOrderInfo(changes)))).toEqual(counts);
});

test('each pin shows its count and selects the first of its orders; an order alert hides all pins', () => {
  const failed = { order_id: 2, notification_pin: null, should_show_failure_alert: true };
  const ordersMap = mapOrders(...makeOrders(100, { order_id: 1 }), ...makeOrders(2, failed));
  const { store } = renderInApp(<Pins />, (dispatch) => dispatch(fetchOrdersAsyncAction.success({ ordersMap })));
  const names = () => screen.queryAllByRole('button').map((pin) => pin.props.accessibilityLabel);

  expect(names()).toEqual(['100 Unaccepted orders', '2 Orders Failed']);
  fireEvent.press(screen.getByText('100'));
  fireEvent.press(screen.getByText('2'));
  expect(store.actions.filter(sortOrdersAction.match).map(({ payload }) => payload)).toEqual([
    { shouldSelectFirstIncomingOrder: true },
    { shouldSelectFirstFailedOrder: true },
  ]);
  act(() => void store.dispatch(showOrderAlertAction({ alertType: 'incomingOrder', timestamp: 1 })));
  expect(names()).toEqual([]);
});
