import { Settings } from 'luxon';
import {
  buildConnectedScheduleEntriesList,
  findClosestUpcomingScheduleEntryFromGivenTime,
  findOngoingScheduleEntry,
  findScheduleEntryEndingWithinOneHourOfGivenTime,
} from './searchSchedule';
import type { LocatedScheduleEntry, Schedule } from './types';
import {
  findClosestUpcomingScheduleEntry,
  formatActiveWorkingHours,
  isEndTimeWithinOneHour,
  isScheduleWithinWorkingHours,
} from './workingHours';

const DAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

const toMinutes = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

const toTime = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** `{ Mon: '09:00-12:00 13:00-17:00' }` as the platform sends it. */
const week = (hours: Record<string, string>): Schedule =>
  Object.fromEntries(
    Object.entries(hours).map(([day, entries]) => [
      DAYS.indexOf(day),
      entries.split(' ').map((entry) => ({
        start_at_minutes_from_midnight: toMinutes(entry.slice(0, 5)),
        stop_at_minutes_from_midnight: toMinutes(entry.slice(6)),
      })),
    ]),
  );

/** 'Mon 09:00-12:00', or 'none'. */
const write = (located: LocatedScheduleEntry | undefined) => {
  if (!located) return 'none';
  const { start_at_minutes_from_midnight: start, stop_at_minutes_from_midnight: stop } = located.scheduleEntry;
  return `${DAYS[located.dayOfWeek]} ${toTime(start)}-${toTime(stop)}`;
};

type Search = (schedule: Schedule, dayOfWeek: number, minute: number) => LocatedScheduleEntry | undefined;

const search = (find: Search, hours: Record<string, string>, now: string) =>
  write(find(week(hours), DAYS.indexOf(now.slice(0, 3)), toMinutes(now.slice(4))));

const everyDay = (hours: string) => Object.fromEntries(DAYS.map((day) => [day, hours]));
const roundTheClock = everyDay('00:00-23:59');

describe('the ongoing entry', () => {
  it.each([
    ['Mon 08:59', 'none'],
    ['Mon 09:00', 'Mon 09:00-17:00'],
    ['Mon 17:00', 'Mon 09:00-17:00'],
    ['Mon 17:01', 'none'],
    ['Tue 12:00', 'none'],
  ])('%s: %s', (now, expected) => {
    expect(search(findOngoingScheduleEntry, { Mon: '09:00-17:00' }, now)).toBe(expected);
  });
});

describe('the entry that starts next', () => {
  it.each([
    ['later today, whatever the order of the list', { Mon: '18:00-20:00 12:00-14:00' }, 'Mon 10:00', 'Mon 12:00-14:00'],
    ['this very minute', { Mon: '12:00-14:00' }, 'Mon 12:00', 'Mon 12:00-14:00'],
    ['the first in the list if two start together', { Mon: '12:00-14:00 12:00-13:00' }, 'Mon 10:00', 'Mon 12:00-14:00'],
    ['after the weekend', { Fri: '09:00-17:00', Mon: '09:00-17:00' }, 'Fri 12:00', 'Mon 09:00-17:00'],
    ['not the ongoing one, not even a week later', { Mon: '08:00-12:00' }, 'Mon 10:00', 'none'],
  ])('%s', (_case, hours, now, expected) => {
    expect(search(findClosestUpcomingScheduleEntryFromGivenTime, hours, now)).toBe(expected);
  });
});

describe('the end of the working period within the hour', () => {
  it.each([
    ['59 minutes ahead', { Mon: '09:00-17:00' }, 'Mon 16:01', 'Mon 09:00-17:00'],
    ['a full hour ahead', { Mon: '09:00-17:00' }, 'Mon 16:00', 'none'],
    ['entries a minute apart are one period', { Mon: '10:00-12:00 12:01-14:00' }, 'Mon 11:30', 'none'],
    ['entries two minutes apart are not', { Mon: '10:00-12:00 12:02-14:00' }, 'Mon 11:30', 'Mon 10:00-12:00'],
    ['soon after midnight', { Sat: '18:00-23:59', Sun: '00:00-00:30' }, 'Sat 23:40', 'Sun 00:00-00:30'],
    ['long after midnight', { Sat: '18:00-23:59', Sun: '00:00-02:00' }, 'Sat 23:40', 'none'],
    [
      'a minute short of midnight is a break',
      { Sat: '18:00-23:58', Sun: '00:00-02:00' },
      'Sat 23:40',
      'Sat 18:00-23:58',
    ],
    ['never closed', roundTheClock, 'Sat 23:40', 'none'],
    ['never closed, with entries that stop at minute 1440', everyDay('00:00-24:00'), 'Sat 23:40', 'none'],
  ])('%s', (_case, hours, now, expected) => {
    expect(search(findScheduleEntryEndingWithinOneHourOfGivenTime, hours, now)).toBe(expected);
  });

  it('ends after one round in a week without a break', () => {
    const schedule = week(roundTheClock);
    const monday = findOngoingScheduleEntry(schedule, 1, 0);
    const connected = monday && buildConnectedScheduleEntriesList(schedule, monday);
    expect(connected?.map(({ dayOfWeek }) => dayOfWeek)).toEqual([1, 2, 3, 4, 5, 6, 0, 1]);
  });
});

describe('now', () => {
  const schedule = week({ Mon: '09:00-12:00 13:00-23:59', Tue: '10:00-12:00' });

  // Monday, 6 July 2026, on the device's clock.
  const setDeviceClock = (hours: number, minutes: number) =>
    jest.useFakeTimers({ now: new Date(2026, 6, 6, hours, minutes) });

  afterEach(() => {
    TarvAdjustedDate.reset();
    jest.useRealTimers();
  });

  it("uses the time that the device shows, also when the platform's time differs", () => {
    setDeviceClock(11, 30);
    TarvAdjustedDate.checkAndUpdate(TarvAdjustedDate.nowLocalSeconds(), TarvAdjustedDate.nowLocalSeconds() + 5000);
    expect(isScheduleWithinWorkingHours(schedule)).toBe(true);
    expect(isEndTimeWithinOneHour(schedule)).toBe(true);
    expect(write(findClosestUpcomingScheduleEntry(schedule))).toBe('Mon 13:00-23:59');
  });

  it("formats today's hours, and returns null on a day off", () => {
    setDeviceClock(12, 30);
    expect(formatActiveWorkingHours(schedule)).toBe('09:00 - 12:00, 13:00 - 23:59');
    expect(formatActiveWorkingHours(week({ Mon: '00:00-24:00' }))).toBe('00:00 - 24:00');
    expect(formatActiveWorkingHours(week({ Tue: '10:00-12:00' }))).toBeNull();
  });

  it('formats a closing time in the hour that is missing when clocks go forward', () => {
    const { defaultZone } = Settings;
    Settings.defaultZone = 'Europe/Tallinn';
    jest.useFakeTimers({ now: new Date('2026-03-29T12:00Z') });
    const hours = formatActiveWorkingHours(week({ Sun: '00:00-03:30' }));
    Settings.defaultZone = defaultZone;
    expect(hours).toBe('00:00 - 03:30');
  });
});
