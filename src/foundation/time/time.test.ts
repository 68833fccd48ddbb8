import { DateTime, Settings } from 'luxon';
import { createMessageFormatter } from '@/foundation/translations/createMessageFormatter';
import { isAdjustedLocalTimeAtOrAfterDeadline, isDifferentDate, isMoreThanAFullDayFromNow } from './comparisons';
import {
  buildNextOccurrenceTimestampFromMinutesSinceMidnight,
  localDateTimeAtMinutesFromMidnight,
  localDayOfWeek,
  minutesSinceMidnight,
} from './deviceClock';
import * as formatting from './formatting';

const at = (text: string) => DateTime.fromISO(text);

/** Sets the device's clock, and how many seconds the platform's time is ahead of it. */
const setClocks = (device: string, platformAhead = 0) => {
  jest.useFakeTimers({ now: at(device).toMillis() });
  const seconds = TarvAdjustedDate.nowLocalSeconds();
  TarvAdjustedDate.checkAndUpdate(seconds, seconds + platformAhead);
};

beforeAll(() => {
  Settings.defaultZone = 'Europe/Tallinn';
});

afterEach(() => {
  TarvAdjustedDate.reset();
  jest.useRealTimers();
});

afterAll(() => {
  Settings.defaultZone = 'system';
});

describe('the device clock', () => {
  it('returns matching hours and minutes, also when the correction is not a whole hour', () => {
    setClocks('2026-07-05T23:50', 1234);
    expect([localDayOfWeek(), minutesSinceMidnight()]).toEqual([0, 23 * 60 + 50]);
  });

  // Clocks in Tallinn go forward on 29 March 2026 at 03:00 and back on 25 October at 04:00.
  it.each(['2026-03-29T12:00', '2026-10-25T12:00'])(
    'finds nine in the morning on days on which clocks change: %s',
    (day) => {
      setClocks(day);
      expect(localDateTimeAtMinutesFromMidnight(9 * 60).toFormat('HH:mm')).toBe('09:00');
    },
  );

  const MONDAY = 1;
  it.each([
    ['later this week', '2026-07-04T10:00', 0, '2026-07-06T09:00'],
    ['already past today', '2026-07-06T10:00', 0, '2026-07-06T09:00'],
    ['across the end of a month', '2026-01-31T10:00', 0, '2026-02-02T09:00'],
    ['across a clock change', '2026-03-28T10:00', 0, '2026-03-30T09:00'],
    ['while the platform is in the next month', '2026-01-31T23:50', 1200, '2026-02-02T09:00'],
    ['while the platform is in the month before', '2026-02-01T00:10', -1200, '2026-02-02T09:00'],
  ])('finds next Monday at nine: %s', (_case, device, platformAhead, expected) => {
    setClocks(device, platformAhead);
    const timestamp = buildNextOccurrenceTimestampFromMinutesSinceMidnight(MONDAY, 9 * 60);
    expect(TarvAdjustedDate.adjustTimeForTimezoneSeconds(timestamp)).toBe(at(expected).toSeconds());
  });
});

describe('texts', () => {
  const write = (locale: string | undefined, seconds?: number) => [
    formatting.getLocalizedDateString(seconds, locale),
    formatting.getFormattedTimeString(seconds, locale),
    formatting.getFormattedTime(seconds, locale),
    formatting.getLocalizedShortDateTime(seconds && seconds * 1000, locale),
    formatting.getLocalizedDayName(seconds, locale),
  ];

  it.each([
    [undefined, ['09:05', '09:05', '09:05', '6 Jul 2026, 09:05', 'Monday']],
    ['da-DK', ['09.05', '09.05', '09:05', '6 jul. 2026, 09:05', 'mandag']],
    ['ka-GE', ['09:05', '09:05', '09:05', '6 ივლ 2026, 09:05', 'ორშაბათი']],
    ['lt-LT', ['09:05', '09:05', '09:05', '6 liepos 2026, 09:05', 'pirmadienis']],
  ])("show the device's time in the locale %s", (locale, expected) => {
    setClocks('2026-07-06T09:05', 4000);
    expect(write(locale, TarvAdjustedDate.nowSeconds())).toEqual(expected);
  });

  it('are empty without a time', () => expect(write('et-EE')).toEqual(['', '', '', '', '']));

  it.each([
    ['2026-07-06T23:59', 'Today'],
    ['2026-07-07T00:00', 'Tomorrow'],
    ['2026-07-08T00:00', 'Jul 8'],
  ])('name the day of an order scheduled for %s', (moment, expected) => {
    setClocks('2026-07-06T21:00', -7200);
    const seconds = at(moment).toSeconds() - 7200;
    expect(formatting.getScheduledDateTranslated(createMessageFormatter('en-US'), undefined, seconds)).toBe(expected);
  });
});

describe('comparisons', () => {
  it('compare days of the month alone', () => {
    const days = ['2026-03-05T23:59', '2026-03-06T00:00', '2026-04-05T12:00'].map((text) => at(text).toSeconds());
    expect(days.map((day) => isDifferentDate(days[0] ?? 0, day))).toEqual([false, true, false]);
  });

  it('count exactly one day as more than a day', () => {
    setClocks('2026-07-06T12:00', 4000);
    const tomorrow = TarvAdjustedDate.nowSeconds() + 86_400;
    expect([tomorrow - 1, tomorrow].map(isMoreThanAFullDayFromNow)).toEqual([false, true]);
  });

  it('add the adjustment to the time before they compare it with a deadline', () => {
    setClocks('2026-07-06T12:00', 4000);
    const deadline = TarvAdjustedDate.nowSeconds() + 600;
    const reached = (adjustmentSeconds: number) =>
      isAdjustedLocalTimeAtOrAfterDeadline({ deadline, adjustmentSeconds });
    expect([reached(599), reached(600)]).toEqual([false, true]);
  });
});
