import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import type { OrderItem } from '@/api/contract/records/order';
import { fetchOrdersAsyncAction, runOrderCommandAction } from '@/rdx/order/actions';
import { makeApiOrder, makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { setAppContentOrientationAction } from '@/rdx/orientation/actions';
import { AppServicesContext, useAppServices } from '@/screens/appFrame/AppServicesContext';
import { renderInApp } from '@/screens/testing/renderInApp';
import type { OrderManagementParamList } from '../layouts/OrderManagementParamList';
import { OrderHelp } from './OrderHelp';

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

/** Enough for one sheet to go and the next to come. */
const passTime = () => {
  act(() => jest.advanceTimersByTime(300));
  act(() => jest.advanceTimersByTime(300));
};

const start = (order: Partial<OrderInfo> = {}) => {
  const { store } = renderInApp(<HelpScreen />, (dispatch) => {
    dispatch(setAppContentOrientationAction({ orientation: 'portrait' }));
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo(order)) }));
  });
  return {
    press: (testID: string) => {
      fireEvent.press(screen.getByTestId(testID));
      passTime();
    },
    getRejections: () => store.actions.filter(runOrderCommandAction.match).map(({ payload }) => payload.payload),
  };
};

const price = { value: 5, currency: 'EUR', price_str: '€5.00' };

const makeItem = (menu_item_id: number, value: string): OrderItem => ({
  user_basket_item_id: menu_item_id,
  menu_item_id,
  name: { locale: 'en', value },
  amount: 1,
  unit_item_price: price,
  total_item_price: price,
  options: [],
});

const items = [makeItem(7, 'Soup'), makeItem(8, 'Bread'), makeItem(9, 'Wine'), makeItem(7, 'Soup')];
const withItems = { items: [{ user_basket_id: 1, items }] };

const reasons = $tk.screens.CancelOrder;
const { RejectOrder, OutOfStockItems, Modal, CheckboxList } = $tid.components;
const rejectButton = $tid.screens.HelpScreen.rejectOrderBtn;

test('a rejection tells the chosen reason, and the sold-out dishes only with their own reason', () => {
  const { press, getRejections } = start(withItems);
  press(rejectButton);
  press(reasons.outOfStockLabel);
  expect(screen.getAllByRole('checkbox').length).toBe(3);
  press(`${CheckboxList.item}.@8`);
  press(Modal.closeBtn);
  press(reasons.deviceIssue);
  press(RejectOrder.bottomSheet.confirmBtn);
  expect(getRejections()).toEqual([{ order_id: '500', reason: 'device_issue', reason_data: {} }]);
});

test('sold-out dishes are told in the order in which staff ticked them', () => {
  const { press, getRejections } = start(withItems);
  press(rejectButton);
  press(reasons.outOfStockLabel);
  const confirm = OutOfStockItems.bottomSheet.confirmBtn;
  expect(screen.queryByTestId(confirm)).toBeNull();
  for (const id of [9, 7, 8, 9]) press(`${CheckboxList.item}.@${id}`);
  press(confirm);
  const soldOut = { to_status: 'out_of_stock', should_schedule_in_stock_transition: true };
  const out_of_stock_requests = [7, 8].map((menu_item_id) => ({ menu_item_id, ...soldOut }));
  expect(getRejections()).toEqual([
    { order_id: '500', reason: 'items_out_of_stock', reason_data: { out_of_stock_requests } },
  ]);
});

const { contactClient, contactCourier } = $tid.screens.HelpScreen;
const eater = { partial_name: { text: 'Ann B.' }, phone_number: { text: '+3725550101' }, vat_code: { text: 'EE1' } };
const courier = { partial_name: { text: '81 Bert' }, phone_number: { text: '+3725550102' }, courier_id: 81 };
const maskedRecord = makeApiOrder({
  is_eater_phone_number_masked: true,
  eater: { user_id: 1, partial_name: 'Ann B.', phone_number: '', partial_phone_number: '+372•••01' },
});

test.each<[string, Partial<OrderInfo>, (string | undefined)[]]>([
  ['a courier has', { eater, courier }, ['Ann B.', 'VAT: EE1', undefined, '81 Bert', '+3725550102']],
  ['nobody takes away yet', { eater }, ['Ann B.', 'VAT: EE1', undefined, undefined, undefined]],
  [
    'has a masked number',
    { initial_order_details: maskedRecord },
    ['Ann B.', undefined, '+372•••01', undefined, undefined],
  ],
  [
    'is eaten at a table',
    { eater, courier, delivery_type: 'dine_in' },
    [undefined, undefined, undefined, undefined, undefined],
  ],
])('whom to call about an order that %s', (_case, order, expected) => {
  start(order);
  const { clientName, clientVAT, clientPhone } = contactClient;
  const lines = [clientName, clientVAT, clientPhone, contactCourier.courierName, contactCourier.courierPhone];
  expect(lines.map((id) => screen.queryByTestId(id)?.props.children)).toEqual(expected);
});

test("the client's number shows once staff ask for it, which is counted", () => {
  const count = jest.spyOn(analytics.events, 'showPhoneNumberButtonTapped');
  const { press } = start({ eater });
  press(contactClient.showPhoneNumberBtn);
  expect(screen.getByTestId(contactClient.clientPhone)).toHaveTextContent('+3725550101');
  expect(count.mock.calls).toEqual([[{ orderId: '500' }]]);
});
