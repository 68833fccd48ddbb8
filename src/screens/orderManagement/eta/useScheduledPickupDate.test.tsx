/*
 * Renders two dates and one empty entry under a fake clock, moves it past midnight and checks the
 * texts and the number of timers.
 */
import { act, screen } from '@testing-library/react-native';
import { renderInApp } from '@/screens/testing/renderInApp';
import { Text } from '@/uikit/Text/Text';
import { useScheduledPickupDate } from './useScheduledPickupDate';

const Day = ({ timestamp }: { timestamp?: number }) => <Text testID="day">{useScheduledPickupDate(timestamp)}</Text>;

const readDays = () => screen.getAllByTestId('day').map((day) => day.children.join(''));

test('tomorrow becomes today within a minute after midnight; one timer serves all dates and stops with the last', () => {
  jest.useFakeTimers({ now: new Date(2026, 6, 6, 23, 59, 30) });
  // Months count from 0, so 6 is July. The division turns milliseconds into the Unix seconds that
  // the hook takes.
  const soon = new Date(2026, 6, 7, 0, 10).getTime() / 1000;
  const view = renderInApp(
    <>
      <Day timestamp={soon} />
      <Day timestamp={soon + 86_400} />
      <Day />
    </>,
  );
  expect(readDays()).toEqual(['Tomorrow', 'Jul 8', '']);
  expect(jest.getTimerCount()).toBe(1);
  // One tick moves the clock from 23:59:30 to 00:00:30.
  act(() => jest.advanceTimersByTime(60_000));
  expect(readDays()).toEqual(['Today', 'Tomorrow', '']);
  view.unmount();
  expect(jest.getTimerCount()).toBe(0);
});
