/*
 * Checks the limits of the event gauge and of the touch classes against a fixed clock.
 */
import { EventGauge, getTouchTimingLogProps } from './touches';

const NOW = 1_700_000_000_000;

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

test('the gauge counts recent events, and stores a limited number', () => {
  const gauge = new EventGauge({ maxAgeMillis: 30_000, maxEntries: 3 });
  // Oldest first, as the gauge puts each new event in front. The first event expires when the one
  // at 2000 is recorded; the one at 20,000 falls to the limit of three.
  for (const age of [40_000, 20_000, 2000, 1000, 0]) gauge.recordEvent(NOW - age);
  expect(gauge.countEventsInWindow(60_000)).toBe(3);
  // An event exactly 1000 ms old still counts.
  expect(gauge.countEventsInWindow(1000)).toBe(2);
  jest.setSystemTime(NOW + 30_000);
  expect(gauge.countEventsInWindow(60_000)).toBe(0);
});

test.each([
  [null, 'NEVER'],
  [-5, 'LAST_2_MINUTES'],
  [120, 'LAST_2_MINUTES'],
  [121, 'LAST_5_MINUTES'],
  [1800, 'LAST_30_MINUTES'],
  [1801, 'N/A'],
])('a touch %s seconds ago is of the class %s', (secondsAgo, proximityClass) => {
  const time = secondsAgo === null ? null : NOW - secondsAgo * 1000;
  expect(getTouchTimingLogProps(time)).toEqual({ secondsAgo, proximityClass });
});
