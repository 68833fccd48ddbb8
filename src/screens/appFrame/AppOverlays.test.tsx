import { act, screen } from '@testing-library/react-native';
import { fetchProviderMessagesAsyncAction } from '@/rdx/app/actions';
import { showOrderAlertAction } from '@/rdx/order/actions';
import { renderInApp } from '../testing/renderInApp';
import { AppOverlays } from './AppOverlays';

test('an overlay that throws does not remove the alert for a new order', () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  const { store } = renderInApp(<AppOverlays />);
  // As if a malformed response had passed the validation.
  const message = Object.assign({ id: 1, message: '' }, { message: {} });
  const messages = { provider_id: 42, provider_messages: [message] };
  act(() => void store.dispatch(fetchProviderMessagesAsyncAction.success(messages)));
  act(() => jest.advanceTimersByTime(1));
  act(() => void store.dispatch(showOrderAlertAction({ alertType: 'incomingOrder', timestamp: 0 })));
  expect(screen.getByTestId('screens.IncomingOrderModal')).toBeOnTheScreen();
});
