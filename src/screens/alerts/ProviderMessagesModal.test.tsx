import { act, fireEvent, screen } from '@testing-library/react-native';
import { fetchProviderMessagesAsyncAction, setProviderMessageDeliveredAsyncAction } from '@/rdx/app/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { ProviderMessagesModal } from './ProviderMessagesModal';

afterEach(() => jest.useRealTimers());

test('messages come one after the other; the platform learns which were read', () => {
  jest.useFakeTimers();
  const provider_messages = [
    { id: 7, message: 'Rain is coming' },
    { id: 8, message: 'Close early' },
  ];
  const { store } = renderInApp(<ProviderMessagesModal />, (dispatch) =>
    dispatch(fetchProviderMessagesAsyncAction.success({ provider_id: 42, provider_messages })),
  );
  act(() => jest.advanceTimersByTime(300));
  for (const { message } of provider_messages) {
    expect(screen.getByTestId('components.AppMessage.text')).toHaveTextContent(message);
    fireEvent.press(screen.getByTestId('components.Modal.closeBtn'));
  }
  expect(screen.queryByTestId('components.AppMessage.view')).toBeNull();
  const delivered = store.actions.filter(setProviderMessageDeliveredAsyncAction.request.match);
  expect(delivered.map(({ payload }) => payload.messageId)).toEqual([7, 8]);
});
