/*
 * Runs the takeaway cash dialog against a store and checks what staff see and which commands are
 * sent. Each test puts orders into the store, requests the dialog for order 500, and then presses
 * buttons or dispatches actions as the app would. The later tests cover what can interrupt the
 * question: a command in flight, an alert, and an order that is not there.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { cashReducer, showTakeawayPaymentConfirmationDialogAction } from '@/rdx/cash/slice';
import {
  fetchOrdersAsyncAction,
  hideOrderAlertAction,
  removeOrdersFromOrderMapAction,
  runOrderCommandAction,
  showOrderAlertAction,
} from '@/rdx/order/actions';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { renderInApp } from '@/screens/testing/renderInApp';
import { TakeawayPaymentConfirmationDialog } from './cashPaymentDialogs';

// The buttons have a fade animation.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const ids = $tid.components.PaymentConfirmation.dialog;

/**
 * The dialog is requested for order 500 whatever orders are passed. Called without orders, it
 * leaves the dialog pointing at an order that the store does not hold.
 */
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
])('the dialog shows the final price, and each button sends its command: %s', (button, type) => {
  const store = start(makeOrderInfo({ total_price_breakdown: { final_price: '€23.50' } }));
  expect(screen.getByText('€23.50')).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId(button));
  // Matching against an array also checks its length, so a second command from the same press
  // would fail here.
  expect(store.actions.filter(runOrderCommandAction.match)).toMatchObject([
    { payload: { type, payload: { order_id: '500' } } },
  ]);
});

test('a longer price is smaller, because an amount that breaks into two lines could be misread', () => {
  // At a font scale of 1, the 3 characters of the short price allow 400 / 3 = 133, which is capped
  // at 48, while the 11 characters of the long one get 400 / 11, about 36. Each start renders
  // anew, and screen refers to the latest render.
  const [short, long] = ['9 €', '19 985,00 €'].map((final_price) => {
    start(makeOrderInfo({ total_price_breakdown: { final_price } }));
    return Number(StyleSheet.flatten(screen.getByText(final_price).props.style).fontSize);
  });
  expect(long).toBeLessThan(Number(short));
});

test('both buttons are disabled while a command is in flight', () => {
  const store = start(makeOrderInfo());
  act(
    () =>
      void store.dispatch(runOrderCommandAction({ type: 'DO_CONFIRM_TAKEAWAY_CASH', payload: { order_id: '500' } })),
  );
  expect(screen.getByTestId(ids.confirmBtn)).toBeDisabled();
  expect(screen.getByTestId(ids.rejectBtn)).toBeDisabled();
});

test('an alert hides the dialog, which then comes back in the same state', () => {
  const store = start(makeOrderInfo());
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  dispatch(runOrderCommandAction({ type: 'DO_CONFIRM_TAKEAWAY_CASH', payload: { order_id: '500' } }));
  dispatch(showOrderAlertAction({ alertType: 'incomingOrder', timestamp: Date.now() }));
  expect(screen.queryByTestId(ids.modal)).toBeNull();
  // The command has had no reply by now, so the dialog must return with its buttons still
  // disabled, or staff could answer twice.
  dispatch(
    hideOrderAlertAction({ alertType: 'incomingOrder', timestamp: Date.now(), isManual: true, shouldNavigate: false }),
  );
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByTestId(ids.confirmBtn)).toBeDisabled();
});

test.each(['was removed', 'is from an earlier session'])('the dialog closes for good when its order %s', (reason) => {
  const wasThere = reason === 'was removed';
  // In the second case the store has no order 500, so the dialog closes itself on its first render
  // and the flag is already false before the removal below.
  const store = start(...(wasThere ? [makeOrderInfo()] : []));
  expect(store.getState().cash.shouldShowTakeawayPaymentConfirmationDialog).toBe(wasThere);
  act(() => void store.dispatch(removeOrdersFromOrderMapAction(['500'])));
  expect(screen.queryByTestId(ids.modal)).toBeNull();
  // A flag that stays set would hide all later dialogs.
  expect(store.getState().cash).toEqual(cashReducer(undefined, { type: 'start' }));
});
