import type { LocatedScheduleEntry, Schedule, ScheduleEntry } from './types';

/** The last minute of a day. An entry that stops here continues with the next day's entry that starts at 0. */
export const END_OF_DAY_MINUTES_FROM_MIDNIGHT = 1439;

const MINUTES_IN_A_DAY = 1440;
const DAYS_IN_A_WEEK = 7;

const locate = (scheduleEntry: ScheduleEntry | undefined, dayOfWeek: number): LocatedScheduleEntry | undefined =>
  scheduleEntry && { scheduleEntry, dayOfWeek };

/** Some entries stop at minute 1440 instead of 1439. */
const stopsAtMidnight = ({ scheduleEntry }: LocatedScheduleEntry) =>
  scheduleEntry.stop_at_minutes_from_midnight >= END_OF_DAY_MINUTES_FROM_MIDNIGHT;

/** The entry that covers the given minute. */
export const findOngoingScheduleEntry = (schedule: Schedule, dayOfWeek: number, minute: number) => {
  const ongoing = schedule[dayOfWeek]?.find(
    (entry) => entry.start_at_minutes_from_midnight <= minute && minute <= entry.stop_at_minutes_from_midnight,
  );
  return locate(ongoing, dayOfWeek);
};

const byStart = (one: ScheduleEntry, other: ScheduleEntry) =>
  one.start_at_minutes_from_midnight - other.start_at_minutes_from_midnight;

const findFirstStart = (entries: readonly ScheduleEntry[] = [], fromMinute: number) =>
  entries.filter((entry) => entry.start_at_minutes_from_midnight >= fromMinute).sort(byStart)[0];

/** The entry that starts next, within today and the six days after it. */
export const findClosestUpcomingScheduleEntryFromGivenTime = (
  schedule: Schedule,
  dayOfWeek: number,
  minute: number,
) => {
  for (let daysAhead = 0; daysAhead < DAYS_IN_A_WEEK; daysAhead++) {
    const day = (dayOfWeek + daysAhead) % DAYS_IN_A_WEEK;
    const upcoming = findFirstStart(schedule[day], daysAhead === 0 ? minute : 0);
    if (upcoming) return locate(upcoming, day);
  }
  return undefined;
};

const findContinuation = (schedule: Schedule, last: LocatedScheduleEntry) => {
  const stop = last.scheduleEntry.stop_at_minutes_from_midnight;
  const [day, starts] = stopsAtMidnight(last)
    ? [(last.dayOfWeek + 1) % DAYS_IN_A_WEEK, [0]]
    : [last.dayOfWeek, [stop, stop + 1]];
  const next = schedule[day]?.find((entry) => starts.includes(entry.start_at_minutes_from_midnight));
  return locate(next, day);
};

const isSameAs = (one: LocatedScheduleEntry) => (other: LocatedScheduleEntry) =>
  one.dayOfWeek === other.dayOfWeek && one.scheduleEntry === other.scheduleEntry;

/** Lists the entries that continue the first one without a break. In a week without any break, the first one is also the last. */
export const buildConnectedScheduleEntriesList = (
  schedule: Schedule,
  first: LocatedScheduleEntry,
): LocatedScheduleEntry[] => {
  const following: LocatedScheduleEntry[] = [];
  let next = findContinuation(schedule, first);
  while (next && !following.some(isSameAs(next))) {
    following.push(next);
    next = findContinuation(schedule, next);
  }
  return [first, ...following];
};

/** The last entry of the ongoing working period, if it ends less than an hour after the given minute. */
export const findScheduleEntryEndingWithinOneHourOfGivenTime = (
  schedule: Schedule,
  dayOfWeek: number,
  minute: number,
) => {
  const ongoing = findOngoingScheduleEntry(schedule, dayOfWeek, minute);
  if (!ongoing) return undefined;
  const connected = buildConnectedScheduleEntriesList(schedule, ongoing);
  const last = connected.at(-1) ?? ongoing;
  const midnights = connected.slice(0, -1).filter(stopsAtMidnight).length;
  const end = last.scheduleEntry.stop_at_minutes_from_midnight + midnights * MINUTES_IN_A_DAY;
  return end < minute + 60 ? last : undefined;
};
