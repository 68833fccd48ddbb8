import { DateTime } from 'luxon';
import type { OrderHistoryTimeWindow } from '../types';

// Days are calendar days in the device's time zone, so they can have 23 or 25 hours.

/** Where clocks go back to midnight, a day has two midnights, and starts with the first. */
const startOfDay = (moment: DateTime) => {
  const midnight = moment.startOf('day');
  const anHourBefore = midnight.minus({ hours: 1 });
  return (anHourBefore.day === midnight.day ? anHourBefore : midnight).toSeconds();
};

const endOfDay = (day: DateTime) => startOfDay(day.startOf('day').plus({ days: 1 })) - 1;

/**
 * The given number of whole days up to the end of this day, or only this day for 0. Windows of several days start with
 * the last second of the day before, which also belongs to the previous window.
 */
export const getFullDayTimeWindowUpTo = (timestamp: number, days: number): OrderHistoryTimeWindow => {
  const day = DateTime.fromSeconds(timestamp);
  return {
    earlierTimestamp: days > 0 ? endOfDay(day.minus({ days })) : startOfDay(day),
    laterTimestamp: endOfDay(day),
  };
};

export const getFullDayTimeWindow = (timestamp: number) => getFullDayTimeWindowUpTo(timestamp, 0);

export const getStartOfDaySeconds = (timestamp: number) => getFullDayTimeWindow(timestamp).earlierTimestamp;

/** The window after the given one: the next day and the seven that follow. */
export const getNextNewerTimeWindow = ({ laterTimestamp }: OrderHistoryTimeWindow): OrderHistoryTimeWindow => {
  const firstDay = DateTime.fromSeconds(laterTimestamp + 1).startOf('day');
  return { earlierTimestamp: firstDay.toSeconds(), laterTimestamp: endOfDay(firstDay.plus({ days: 7 })) };
};

/**
 * Finds the time window that contains a time, counting back from the latest one. If two windows contain it, the newer one
 * counts.
 */
export const findOrderHistoryPageTimeWindowForTimestamp = (
  timestamp: number,
  { laterTimestamp }: OrderHistoryTimeWindow,
  days: number,
): OrderHistoryTimeWindow | undefined => {
  if (!(timestamp > 0 && timestamp <= laterTimestamp)) return undefined;
  const lastDay = DateTime.fromSeconds(laterTimestamp);
  // A window starts with the last second of a day, so this second counts as part of the next day.
  const age = lastDay.startOf('day').diff(DateTime.fromSeconds(timestamp + 1).startOf('day'), 'days').days;
  const windowCount = Math.floor(Math.max(0, Math.round(age)) / days);
  return getFullDayTimeWindowUpTo(lastDay.minus({ days: windowCount * days }).toSeconds(), days);
};
