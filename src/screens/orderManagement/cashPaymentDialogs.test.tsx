import { act, fireEvent, screen } from '@testing-library/react-native';
import { cashReducer, showTakeawayPaymentConfirmationDialogAction } from '@/rdx/cash/slice';
import {
  fetchOrdersAsyncAction,
  hideOrderAlertAction,
  removeOrdersFromOrderMapAction,
  runOrderCommandAction,
  setPendingOrderTransitionRequest,
  showOrderAlertAction,
} from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { renderInApp } from '@/screens/testing/renderInApp';
import { TakeawayPaymentConfirmationDialog } from './cashPaymentDialogs';

// The buttons fade.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const ids = $tid.components.PaymentConfirmation.dialog;

const start = (...orders: OrderInfo[]) => {
  const { store } = renderInApp(<TakeawayPaymentConfirmationDialog />, (dispatch) => {
    dispatch(fetchOrdersAsyncAction.success({ ordersMap: mapOrders(...orders) }));
    dispatch(showTakeawayPaymentConfirmationDialogAction({ orderId: '500' }));
  });
  return store;
};

test.each([
  [ids.confirmBtn, 'DO_CONFIRM_TAKEAWAY_CASH'],
  [ids.rejectBtn, 'DO_REJECT_TAKEAWAY_CASH'],
])('staff say what became of the final price: %s', (button, type) => {
  const store = start(makeOrderInfo({ total_price_breakdown: { final_price: '€23.50' } }));
  expect(screen.getByText('€23.50')).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId(button));
  expect(store.actions.filter(runOrderCommandAction.match)).toMatchObject([
    { payload: { type, payload: { order_id: '500' } } },
  ]);
});

test('while the answer is on its way, neither button takes another', () => {
  const store = start(makeOrderInfo());
  act(() => void store.dispatch(setPendingOrderTransitionRequest('500')));
  expect(screen.getByTestId(ids.confirmBtn)).toBeDisabled();
  expect(screen.getByTestId(ids.rejectBtn)).toBeDisabled();
});

test('an alert takes the question away, and gives it back as it was', () => {
  const store = start(makeOrderInfo());
  const happen = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  happen(setPendingOrderTransitionRequest('500'));
  happen(showOrderAlertAction({ alertType: 'incomingOrder', timestamp: Date.now() }));
  expect(screen.queryByTestId(ids.modal)).toBeNull();
  happen(
    hideOrderAlertAction({ alertType: 'incomingOrder', timestamp: Date.now(), isManual: true, shouldNavigate: false }),
  );
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByTestId(ids.confirmBtn)).toBeDisabled();
});

test.each(['that left meanwhile', 'of a session before'])('with the order %s, the question closes for good', (when) => {
  const wasThere = when === 'that left meanwhile';
  const store = start(...(wasThere ? [makeOrderInfo()] : []));
  expect(store.getState().cash.shouldShowTakeawayPaymentConfirmationDialog).toBe(wasThere);
  act(() => void store.dispatch(removeOrdersFromOrderMapAction(['500'])));
  expect(screen.queryByTestId(ids.modal)).toBeNull();
  // What is left open here hides all later dialogs.
  expect(store.getState().cash).toEqual(cashReducer(undefined, { type: 'start' }));
});
