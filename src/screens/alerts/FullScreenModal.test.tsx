import { act, render, screen } from '@testing-library/react-native';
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
