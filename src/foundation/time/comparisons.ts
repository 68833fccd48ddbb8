import { DateTime } from 'luxon';

const DAY_IN_SECONDS = 86_400;

const dayOfMonth = (seconds: number) =>
  DateTime.fromSeconds(TarvAdjustedDate.adjustTimeForTimezoneSeconds(seconds)).day;

/** Compares only the day of the month, so the two times must be close together. */
export const isDifferentDate = (one: number, other: number) => dayOfMonth(one) !== dayOfMonth(other);

export const isMoreThanAFullDayFromNow = (seconds: number) => seconds >= TarvAdjustedDate.nowSeconds() + DAY_IN_SECONDS;

/** True when the time that the device shows, plus the adjustment, has reached the deadline. */
export const isAdjustedLocalTimeAtOrAfterDeadline = (moment: { deadline: number; adjustmentSeconds: number }) =>
  TarvAdjustedDate.nowLocalSeconds() + moment.adjustmentSeconds >=
  TarvAdjustedDate.adjustTimeForTimezoneSeconds(moment.deadline);
