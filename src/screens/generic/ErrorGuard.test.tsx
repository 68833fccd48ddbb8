/*
 * Checks ErrorGuard with a child that throws while a flag is set, using fake timers and a fake
 * appLife that records restarts.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { appLife } from '@/platform/appLife/index.fake';
import { ErrorGuard } from './ErrorGuard';

test('after a render error, siblings stay, the app is restarted, and the children are rendered again later', async () => {
  jest.useFakeTimers();
  // React logs render errors to the console, which would clutter the test's output.
  jest.spyOn(console, 'error').mockImplementation();
  let isBroken = true;
  const Screens = () => {
    if (isBroken) throw new Error('boom');
    return <Text>screens</Text>;
  };
  render(
    <>
      <ErrorGuard fallback={<Text>notice</Text>}>
        <Screens />
      </ErrorGuard>
      <Text>alert</Text>
    </>,
  );
  expect(screen.getByText('notice')).toBeTruthy();
  expect(screen.getByText('alert')).toBeTruthy();
  // Has to be cleared before the timer fires, or the retry would throw again.
  isBroken = false;
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(appLife.ends).toEqual(['restart']);
  expect(screen.getByText('screens')).toBeTruthy();
});
