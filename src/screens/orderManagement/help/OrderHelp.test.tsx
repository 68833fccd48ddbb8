import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { makeApiOrder, makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { AppServicesContext, useAppServices } from '@/screens/generic/AppServicesContext';
import { renderInApp } from '@/screens/testing/renderInApp';
import type { OrderManagementParamList } from '../layouts/OrderManagementParamList';
import { OrderHelp } from './OrderHelp';
import { OrderHelpLandscape } from './OrderHelpLandscape';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const { Navigator, Screen } = createNativeStackNavigator<OrderManagementParamList>();

const analytics = new AnalyticsService();

const HelpScreen = () => (
  <AppServicesContext value={{ ...useAppServices(), analytics }}>
    <NavigationContainer>
      <Navigator screenOptions={{ headerShown: false }}>
        <Screen name="OrderManagementOrderHelp" component={OrderHelp} initialParams={{ orderId: '500' }} />
      </Navigator>
    </NavigationContainer>
  </AppServicesContext>
);

const start = (order: Partial<OrderInfo> = {}) =>
  renderInApp(<HelpScreen />, (dispatch) => {
    dispatch(setAppContentOrientationAction({ orientation: 'portrait' }));
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo(order)) }));
  });

const press = (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  // Sheets open on the next tick.
  act(() => jest.advanceTimersByTime(0));
};

test.each([true, false])('an order can be rejected here only while it waits to be accepted: %s', (can_be_rejected) => {
  start({ can_be_rejected });
  const { rejectOrderBtn } = $tid.screens.HelpScreen;
  if (can_be_rejected) press(rejectOrderBtn);
  expect(screen.queryByTestId(rejectOrderBtn) !== null).toBe(can_be_rejected);
  expect(screen.queryByTestId($tid.components.RejectOrder.bottomSheet.view) !== null).toBe(can_be_rejected);
});

const { contactClient, contactCourier } = $tid.screens.HelpScreen;
const eater = { partial_name: { text: 'Ann B.' }, phone_number: { text: '+3725550101' }, vat_code: { text: 'EE1' } };
const courier = { partial_name: { text: '81 Bert' }, phone_number: { text: '+3725550102' }, courier_id: 81 };
const maskedRecord = makeApiOrder({
  is_eater_phone_number_masked: true,
  eater: { user_id: 1, partial_name: 'Ann B.', phone_number: '', partial_phone_number: '+372•••01' },
});

test.each<[string, Partial<OrderInfo>, (string | undefined)[]]>([
  ['has a courier', { eater, courier }, ['Ann B.', 'VAT: EE1', undefined, '81 Bert', '+3725550102']],
  ['has no courier yet', { eater }, ['Ann B.', 'VAT: EE1', undefined, undefined, undefined]],
  [
    'has a masked number',
    { initial_order_details: maskedRecord },
    ['Ann B.', undefined, '+372•••01', undefined, undefined],
  ],
  [
    'is served at a table',
    { eater, courier, delivery_type: 'dine_in' },
    [undefined, undefined, undefined, undefined, undefined],
  ],
])('the contacts of an order that %s', (_case, order, expected) => {
  start(order);
  const { clientName, clientVAT, clientPhone } = contactClient;
  const lines = [clientName, clientVAT, clientPhone, contactCourier.courierName, contactCourier.courierPhone];
  expect(lines.map((id) => screen.queryByTestId(id)?.props.children)).toEqual(expected);
});

test("the client's number shows after a press, which is reported to analytics", () => {
  const count = jest.spyOn(analytics.events, 'showPhoneNumberButtonTapped');
  start({ eater });
  press(contactClient.showPhoneNumberBtn);
  expect(screen.getByTestId(contactClient.clientPhone)).toHaveTextContent('+3725550101');
  expect(count.mock.calls).toEqual([[{ orderId: '500' }]]);
});

test('in landscape the number is hidden again each time the panel opens', () => {
  let setIsVisible = (_: boolean) => {};
  const Panel = () => {
    const [isVisible, set] = useState(true);
    setIsVisible = set;
    const callbacks = { onClose: () => {}, onRejectOrder: () => {} };
    return (
      <OrderHelpLandscape order={makeOrderInfo({ eater })} screenHeightToFill={600} {...{ isVisible, ...callbacks }} />
    );
  };
  renderInApp(<Panel />);
  press(contactClient.showPhoneNumberBtn);
  expect(screen.queryByTestId(contactClient.clientPhone)).toBeOnTheScreen();
  act(() => setIsVisible(false));
  act(() => setIsVisible(true));
  expect(screen.queryByTestId(contactClient.clientPhone)).toBeNull();
});
