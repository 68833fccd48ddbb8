import { Duration } from 'luxon';
import { localDayOfWeek, minutesSinceMidnight } from '@/foundation/time/deviceClock';
import {
  findClosestUpcomingScheduleEntryFromGivenTime,
  findOngoingScheduleEntry,
  findScheduleEntryEndingWithinOneHourOfGivenTime,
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

/** Not with a date: on the day when clocks go forward, an hour is missing. */
const writeTime = (minutes: number) => Duration.fromObject({ minutes }).toFormat('hh:mm');

/** Today's hours, such as "09:00 - 12:00, 13:00 - 17:00"; null on a day off. */
export const formatActiveWorkingHours = (schedule: Schedule) => {
  const today = schedule[localDayOfWeek()] ?? [];
  const hours = today.map(
    (entry) => `${writeTime(entry.start_at_minutes_from_midnight)} - ${writeTime(entry.stop_at_minutes_from_midnight)}`,
  );
  return hours.join(', ') || null;
};
