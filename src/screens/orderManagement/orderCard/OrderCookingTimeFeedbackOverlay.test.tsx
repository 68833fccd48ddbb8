import { screen } from '@testing-library/react-native';
import { fetchOrdersAsyncAction, setOrderIsEarlyAction, setOrderIsLateAction } from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderDetails } from '../orderDetails/OrderDetails';

test.each([
  ['late', 89, 'Order prepared 1 minutes late'],
  ['late', 90, 'Order prepared 2 minutes late'],
  ['early', 600, 'Order prepared 10 minutes too early'],
  ['late', 29, undefined],
])('an order that was %s by %s seconds: %s', (how, diffSeconds, title) => {
  const setFeedbackAction = how === 'late' ? setOrderIsLateAction : setOrderIsEarlyAction;
  renderInApp(<OrderDetails orderId="500" isDelayPanelOpened={false} />, (dispatch) => {
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo()) }));
    dispatch(setFeedbackAction({ orderId: '500', diffSeconds }));
  });
  expect(screen.queryByText(title ?? /Order prepared/) !== null).toBe(title !== undefined);
  expect(screen.queryByTestId($tid.components.OrderCard.scrollView) !== null).toBe(title === undefined);
});
