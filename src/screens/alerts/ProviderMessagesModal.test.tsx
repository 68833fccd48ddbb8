import { act, fireEvent, screen } from '@testing-library/react-native';
import { fetchProviderMessagesAsyncAction, setProviderMessageDeliveredAsyncAction } from '@/rdx/app/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { ProviderMessagesModal } from './ProviderMessagesModal';

afterEach(() => jest.useRealTimers());

test('messages are shown one after another, even after quick taps, and reported as delivered', () => {
  jest.useFakeTimers();
  const provider_messages = [
    { id: 7, message: 'Rain is coming' },
    { id: 8, message: 'Close early' },
  ];
  const { store } = renderInApp(<ProviderMessagesModal />, (dispatch) =>
    dispatch(fetchProviderMessagesAsyncAction.success({ provider_id: 42, provider_messages })),
  );
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  const coordinates = { pageX: 500, pageY: 200 };
  const close = () => fireEvent.press(screen.getByTestId('components.Modal.closeBtn'), { nativeEvent: coordinates });
  pass(300);
  expect(screen.getByTestId('components.AppMessage.text')).toHaveTextContent('Rain is coming');
  close();
  pass(300);
  close();
  pass(1000);
  expect(screen.getByTestId('components.AppMessage.text')).toHaveTextContent('Close early');
  close();
  expect(screen.queryByTestId('components.AppMessage.view')).toBeNull();
  const delivered = store.actions.filter(setProviderMessageDeliveredAsyncAction.request.match);
  expect(delivered.map(({ payload }) => payload.messageId)).toEqual([7, 8]);
});
