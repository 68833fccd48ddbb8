/*
 * Follows a LateModule through a failed and a successful fetch, with fake timers in place of the
 * real pause.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { LateModule, useLateModule } from './LateModule';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a module is requested until it loads, and is available at once from then on', async () => {
  const Part = () => <Text>the part</Text>;
  // The first call rejects and later ones resolve, so exactly one retry is needed.
  const fetchPart = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ Part });
  const late = new LateModule<{ Part: typeof Part }>(fetchPart);
  const Place = () => {
    const { module, hasFailed } = useLateModule(late);
    if (module) return <module.Part />;
    return <Text>{hasFailed ? 'failed' : 'waiting'}</Text>;
  };

  render(<Place />);
  expect(screen.getByText('waiting')).toBeTruthy();
  // One millisecond short of the pause of 5000, so the failure still shows.
  await act(() => jest.advanceTimersByTimeAsync(4999));
  expect(screen.getByText('failed')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(screen.getByText('the part')).toBeTruthy();

  // A second mount finds the module in the shared instance, without a waiting state or a third
  // fetch.
  screen.unmount();
  render(<Place />);
  expect(screen.getByText('the part')).toBeTruthy();
  expect(fetchPart).toHaveBeenCalledTimes(2);
});
