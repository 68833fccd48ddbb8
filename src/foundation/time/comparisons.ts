import { DateTime } from 'luxon';

const DAY_IN_SECONDS = 86_400;

const dayOfMonth = (seconds: number) =>
  DateTime.fromSeconds(TarvAdjustedDate.adjustTimeForTimezoneSeconds(seconds)).day;

/** Compares the days of the month alone: for moments that lie near each other. */
export const isDifferentDate = (one: number, other: number) => dayOfMonth(one) !== dayOfMonth(other);

export const isMoreThanAFullDayFromNow = (seconds: number) => seconds >= TarvAdjustedDate.nowSeconds() + DAY_IN_SECONDS;

/** True when the wall clock, with the margin added, has reached the deadline's reading. */
export const isAdjustedLocalTimeAtOrAfterDeadline = (moment: { deadline: number; adjustmentSeconds: number }) =>
  TarvAdjustedDate.nowLocalSeconds() + moment.adjustmentSeconds >=
  TarvAdjustedDate.adjustTimeForTimezoneSeconds(moment.deadline);
