import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigateAction } from '@/rdx/navigation/slice';
import { fetchOrdersAsyncAction, focusOrderAction, setOrderStateTransitionWithError } from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { StateTransitionErrorModal } from './StateTransitionErrorModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const fail = (orderId: string, type?: OrderCommand['type']) =>
  setOrderStateTransitionWithError({
    orderId,
    isErrorVisible: true,
    failedOrderCommand: type && { type, payload: { order_id: orderId } },
  });

const renderModal = (prepare: Parameters<typeof renderInApp>[1]) => {
  const { store } = renderInApp(<StateTransitionErrorModal />, prepare);
  act(() => jest.advanceTimersByTime(300));
  return store;
};

type DeliveryType = OrderInfo['delivery_type'];

test.each<[string, boolean, OrderCommand['type'] | undefined, DeliveryType, string[]]>([
  [
    'a refused command',
    false,
    'DO_ACCEPT',
    'platform',
    ['Order status wasn’t updated', 'Sorry, we couldn’t update order status. Please try again', 'Try again'],
  ],
  [
    'an order that cannot be accepted during an incident',
    true,
    'DO_ACCEPT',
    'platform',
    ["Couldn't accept order due to technical issues", 'Wait a moment and try again', 'OK'],
  ],
  [
    'an order that is ready during an incident',
    true,
    'DO_FINISH_PREPARATION',
    'platform',
    [
      "Couldn't update order status",
      'Continue to prepare your order as normal. If the courier is significantly late, contact us.',
      'OK',
    ],
  ],
  [
    "an order that is ready during an incident, with the restaurant's own driver",
    true,
    'DO_FINISH_PREPARATION',
    'takeaway',
    ["Couldn't update order status", 'Sorry, we couldn’t update order status. Please try again', 'OK'],
  ],
])('says what happened: %s', (_, isIncident, command, delivery_type, texts) => {
  renderModal((dispatch) => {
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo({ delivery_type })) }));
    if (isIncident) dispatch(updatePlatformStatusAsyncAction.success({ status: 'partial_outage', app: {} }));
    dispatch(fail('500', command));
  });
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen();
});

test('the button opens the order, then the error of the next order is shown', () => {
  const { actions } = renderModal((dispatch) => {
    dispatch(fail('500'));
    dispatch(fail('501'));
  });
  const press = () => fireEvent.press(screen.getByTestId('components.StateTransition.confirmBtn'));
  press();
  act(() => jest.advanceTimersByTime(300));
  press();
  expect(actions.filter(focusOrderAction.match).map(({ payload }) => payload.orderId)).toEqual(['500', '501']);
  expect(actions.filter(navigateAction.match)).toMatchObject([
    { payload: { params: { screen: 'OrderManagementOrderDetails', params: { orderId: '500' } } } },
    { payload: { params: { params: { orderId: '501' } } } },
  ]);
  expect(screen.queryByTestId('components.StateTransition.errorModal')).toBeNull();
});
