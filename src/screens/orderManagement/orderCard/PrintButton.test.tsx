import { act, fireEvent, screen } from '@testing-library/react-native';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { PrintButton } from './PrintButton';

const { request, failure } = printOrderReceiptAsyncAction;

test('prints once, however often it is pressed, and is busy while anything is being printed', () => {
  jest.useFakeTimers();
  const { store } = renderInApp(<PrintButton orderId="a" />);
  const press = () => fireEvent.press(screen.getByTestId('print-order-receipt'));
  const isWaiting = () => screen.queryByRole('progressbar') !== null;
  const takeRequests = () => store.actions.splice(0).filter(request.match);
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));

  press();
  press();
  expect(isWaiting()).toBe(true);
  expect(takeRequests()).toEqual([]);
  act(() => jest.advanceTimersByTime(100));
  press();
  act(() => jest.advanceTimersByTime(100));
  expect(takeRequests()).toEqual([request({ orderId: 'a' })]);

  dispatch(failure({ orderId: 'a', error: 'No paper' }));
  expect(isWaiting()).toBe(false);
  dispatch(request({ orderId: 'b', isAutomatic: true }));
  expect(isWaiting()).toBe(true);
});

test('can be pressed again after prints that fail immediately', () => {
  jest.useFakeTimers();
  const { store } = renderInApp(<PrintButton orderId="a" />);
  const failPrint = () => {
    fireEvent.press(screen.getByTestId('print-order-receipt'));
    act(() => {
      jest.advanceTimersByTime(100);
      store.dispatch(failure({ orderId: 'a', error: 'No printer' }));
    });
  };
  failPrint();
  failPrint();
  expect(screen.queryByRole('progressbar')).toBeNull();
});
