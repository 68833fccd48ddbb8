import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { FullScreenModal } from './FullScreenModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = (visible: boolean) => (
  <FullScreenModal visible={visible} backgroundColor="green" statusBarStyle="light-content">
    <Text>New</Text>
  </FullScreenModal>
);
/** The end of a move is told one turn after it. */
const pass = (milliseconds: number) => {
  act(() => jest.advanceTimersByTime(milliseconds));
  act(() => jest.advanceTimersByTime(1));
};
const isThere = () => screen.queryByText('New') !== null;

test('slides out before it goes, and stays when it is wanted again meanwhile', () => {
  render(draw(false));
  expect(isThere()).toBe(false);
  screen.rerender(draw(true));
  pass(400);
  screen.rerender(draw(false));
  pass(150);
  expect(isThere()).toBe(true);
  screen.rerender(draw(true));
  pass(400);
  expect(isThere()).toBe(true);
  screen.rerender(draw(false));
  pass(400);
  expect(isThere()).toBe(false);
});
