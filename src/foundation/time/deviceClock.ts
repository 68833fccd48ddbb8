import { DateTime } from 'luxon';

// Calendar calculations in display time (see `TarvAdjustedDateClass`), so that weekdays, the ends of months and clock
// changes are those that staff see on the device.

const displayNow = () => DateTime.fromMillis(TarvAdjustedDate.adjustTimeForTimezone(TarvAdjustedDate.now()));

const atMinutesFromMidnight = (day: DateTime, minutes: number) =>
  day.startOf('day').set({ hour: Math.floor(minutes / 60), minute: minutes % 60 });

const dayOfWeek = (day: DateTime) => day.weekday % 7;

/** Today at that minute of the day. */
export const localDateTimeAtMinutesFromMidnight = (minutes: number) => atMinutesFromMidnight(displayNow(), minutes);

/** From 0 for Sunday to 6 for Saturday. */
export const localDayOfWeek = () => dayOfWeek(displayNow());

export const minutesSinceMidnight = () => {
  const { hour, minute } = displayNow();
  return hour * 60 + minute;
};

/** The corrected time, in seconds, of the next such weekday at that minute. If that is today, it may be in the past. */
export const buildNextOccurrenceTimestampFromMinutesSinceMidnight = (weekday: number, minutes: number) => {
  const today = displayNow();
  const day = today.plus({ days: (weekday + 7 - dayOfWeek(today)) % 7 });
  return Math.floor((atMinutesFromMidnight(day, minutes).toMillis() - TarvAdjustedDate.timezoneOffset) / 1000);
};
