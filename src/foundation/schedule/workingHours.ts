import {
  localDateTimeAtMinutesFromMidnight,
  localDayOfWeek,
  minutesSinceMidnight,
} from '@/foundation/time/deviceClock';
import {
  findClosestUpcomingScheduleEntryFromGivenTime,
  findOngoingScheduleEntry,
  findScheduleEntryEndingWithinOneHourOfGivenTime,
  MINUTES_IN_A_DAY,
} from './searchSchedule';
import type { Schedule } from './types';

// These functions look up the current time in a schedule.

export const isScheduleWithinWorkingHours = (schedule: Schedule) =>
  findOngoingScheduleEntry(schedule, localDayOfWeek(), minutesSinceMidnight()) !== undefined;

export const findClosestUpcomingScheduleEntry = (schedule: Schedule) =>
  findClosestUpcomingScheduleEntryFromGivenTime(schedule, localDayOfWeek(), minutesSinceMidnight());

export const findScheduleEntryEndingWithinOneHour = (schedule: Schedule) =>
  findScheduleEntryEndingWithinOneHourOfGivenTime(schedule, localDayOfWeek(), minutesSinceMidnight());

export const isEndTimeWithinOneHour = (schedule: Schedule) =>
  findScheduleEntryEndingWithinOneHour(schedule) !== undefined;

// A kitchen that is open all day would otherwise read "00:00 - 00:00".
const writeTime = (minutes: number) =>
  minutes === MINUTES_IN_A_DAY ? '24:00' : localDateTimeAtMinutesFromMidnight(minutes).toFormat('HH:mm');

/** Today's hours, such as "09:00 - 12:00, 13:00 - 17:00"; null on a day off. */
export const formatActiveWorkingHours = (schedule: Schedule) => {
  const today = schedule[localDayOfWeek()] ?? [];
  const hours = today.map(
    (entry) => `${writeTime(entry.start_at_minutes_from_midnight)} - ${writeTime(entry.stop_at_minutes_from_midnight)}`,
  );
  return hours.join(', ') || null;
};
