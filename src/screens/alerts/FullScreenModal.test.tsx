import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { FullScreenModal } from './FullScreenModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const makeModal = (visible: boolean) => (
  <FullScreenModal visible={visible} backgroundColor="green" statusBarStyle="light-content">
    <Text>New</Text>
  </FullScreenModal>
);
/** The end of an animation is reported one tick later. */
const pass = (milliseconds: number) => {
  act(() => jest.advanceTimersByTime(milliseconds));
  act(() => jest.advanceTimersByTime(1));
};
const isMounted = () => screen.queryByText('New') !== null;

test.each([
  ['slides in', false, 250, 0],
  ['has slid in', false, 310, 1],
  ['is there from the start, without a slide', true, 10, 1],
])('a tap on a modal that %s', (_, isThereFromStart, milliseconds, expected) => {
  const press = jest.fn();
  const makeAlert = (visible: boolean) => (
    <FullScreenModal visible={visible} backgroundColor="green" statusBarStyle="light-content">
      <Text onPress={press}>New</Text>
    </FullScreenModal>
  );
  render(makeAlert(isThereFromStart));
  screen.rerender(makeAlert(true));
  pass(milliseconds);
  fireEvent.press(screen.getByText('New'));
  expect(press).toHaveBeenCalledTimes(expected);
});

test('slides out before it unmounts, and stays if it becomes visible again in between', () => {
  render(makeModal(false));
  expect(isMounted()).toBe(false);
  screen.rerender(makeModal(true));
  pass(400);
  screen.rerender(makeModal(false));
  pass(150);
  expect(isMounted()).toBe(true);
  screen.rerender(makeModal(true));
  pass(400);
  expect(isMounted()).toBe(true);
  screen.rerender(makeModal(false));
  pass(400);
  expect(isMounted()).toBe(false);
});
