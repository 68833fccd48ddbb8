/*
 * Runs a LazyModule through one failure and one success, as seen by a component that uses the
 * hook. Fake timers make the pause between the attempts exact.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { LazyModule, useLazyModule } from './LazyModule';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a module is requested until it loads, and is available at once from then on', async () => {
  const Content = () => <Text>the content</Text>;
  // Rejects once and then resolves, to cover both the error state and the recovery.
  const importModule = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ Content });
  const lazyModule = new LazyModule<{ Content: typeof Content }>(importModule);
  const Place = () => {
    const { module, hasFailed } = useLazyModule(lazyModule);
    if (module) return <module.Content />;
    return <Text>{hasFailed ? 'failed' : 'waiting'}</Text>;
  };

  render(<Place />);
  expect(screen.getByText('waiting')).toBeTruthy();
  // The retry is due 5000 ms after the failure, so 4999 must still show it and one more brings the
  // content.
  await act(() => jest.advanceTimersByTimeAsync(4999));
  expect(screen.getByText('failed')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(screen.getByText('the content')).toBeTruthy();

  screen.unmount();
  render(<Place />);
  expect(screen.getByText('the content')).toBeTruthy();
  // One failure and one success: the second mount added no call.
  expect(importModule).toHaveBeenCalledTimes(2);
});
