import { startStore } from '@/rdx/testing/startStore';
import { snackBarEpic } from './effects';
import { hideSnackBar, selectSnackBarMessage, showSnackBar } from './slice';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('each message is shown for its full time', () => {
  const { dispatch, getState, actions } = startStore(snackBarEpic);
  const after = (millis: number) => {
    jest.advanceTimersByTime(millis);
    return selectSnackBarMessage(getState());
  };
  dispatch(showSnackBar({ message: 'first', timeoutMs: 3000 }));
  expect(after(1000)).toBe('first');
  dispatch(showSnackBar({ message: 'second', timeoutMs: 3000 }));
  expect(after(2999)).toBe('second');
  expect(after(1)).toBeNull();
  expect(actions.filter(hideSnackBar.match)).toHaveLength(1);
});
