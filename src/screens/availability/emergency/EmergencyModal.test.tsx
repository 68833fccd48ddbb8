import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { haltProviderOperationsAsyncAction as halt } from '@/rdx/provider/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { EmergencyModal } from './EmergencyModal';

const renderModal = (isVisibleAtFirst: boolean) => {
  jest.useFakeTimers();
  const onClose = jest.fn();
  let show = (_: boolean) => {};
  const Owner = () => {
    const [isVisible, setIsVisible] = useState(isVisibleAtFirst);
    show = setIsVisible;
    return <EmergencyModal isVisible={isVisible} providerId={42} onClose={onClose} />;
  };
  const { store } = renderInApp(<Owner />);
  return { store, onClose, show: (isVisible: boolean) => act(() => show(isVisible)) };
};

test('a halt that ends after its dialog was closed does not close the dialog when it is open again', () => {
  const { store, onClose, show } = renderModal(true);
  act(() => jest.advanceTimersByTime(1));
  fireEvent.press(screen.getByText('Confirm'));
  show(false);
  show(true);
  act(() => void store.dispatch(halt.success()));
  expect(onClose).not.toHaveBeenCalled();
  jest.useRealTimers();
});

test('the dialog closes only when the halt that it requested succeeds', () => {
  jest.useFakeTimers();
  const onClose = jest.fn();
  const { store } = renderInApp(<EmergencyModal isVisible providerId={42} onClose={onClose} />);
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  const confirm = () => fireEvent.press(screen.getByText('Confirm'));
  const countRequests = () => store.actions.filter(halt.request.match).length;
  act(() => jest.advanceTimersByTime(1));

  dispatch(halt.request({ provider_id: 7 }));
  confirm();
  expect(countRequests()).toBe(1);
  dispatch(halt.success());
  expect(onClose).not.toHaveBeenCalled();

  confirm();
  dispatch(halt.failure(new Error('offline')));
  confirm();
  expect(countRequests()).toBe(3);
  expect(onClose).not.toHaveBeenCalled();
  dispatch(halt.success());
  expect(onClose).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
