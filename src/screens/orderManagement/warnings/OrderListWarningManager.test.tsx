import type { Action } from '@reduxjs/toolkit';
import { act, screen } from '@testing-library/react-native';
import { updatePollingMap } from '@/rdx/order/actions';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderListWarningManager } from './OrderListWarningManager';

const MINUTE = 60_000;
const NOON = new Date(2026, 2, 14, 12).getTime();

const isShown = () => screen.queryByText(/Wrong Date & Time settings/) !== null;

const start = () => {
  const { store, unmount } = renderInApp(<OrderListWarningManager />);
  return {
    unmount,
    /** Lets time pass, then dispatches an action, as every poll does. */
    after: (millis: number, action: Action = updatePollingMap({})) => {
      act(() => jest.advanceTimersByTime(millis));
      act(() => void store.dispatch(action));
      return isShown();
    },
  };
};

const putDeviceClockAhead = () => {
  const seconds = TarvAdjustedDate.nowLocalSeconds();
  TarvAdjustedDate.checkAndUpdate(seconds, seconds - 1000);
};

beforeEach(() => jest.useFakeTimers({ now: NOON }));
afterEach(() => {
  TarvAdjustedDate.reset();
  jest.useRealTimers();
});

test('a wrong clock shows a warning for ten minutes, and again on the next day on which staff use the app', () => {
  const { after } = start();
  expect(after(MINUTE)).toBe(false);
  putDeviceClockAhead();
  expect(after(0)).toBe(true);
  expect(after(9 * MINUTE)).toBe(true);
  expect(after(MINUTE)).toBe(false);

  expect(after(60 * MINUTE, notifyUserActivityAction())).toBe(false);
  expect(after(24 * 60 * MINUTE)).toBe(false);
  expect(after(0, notifyUserActivityAction())).toBe(true);
  expect(after(10 * MINUTE)).toBe(false);
});

test('the warning disappears once the clock is right again, and its timer stops when the list unmounts', () => {
  const { after, unmount } = start();
  putDeviceClockAhead();
  expect(after(0)).toBe(true);
  TarvAdjustedDate.reset();
  expect(after(0)).toBe(false);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});
