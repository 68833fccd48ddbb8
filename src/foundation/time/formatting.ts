import { DateTime, type DateTimeFormatOptions } from 'luxon';
import { config } from '@/config';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';

// Formats times and dates in display time (see `TarvAdjustedDateClass`) and in the app's locale. Parameters are in
// corrected time, in seconds unless the name says otherwise; for a missing one, the text is empty.

type Moment = number | null | undefined;

const displayTime = (ms: Moment, locale?: string) =>
  DateTime.fromMillis(TarvAdjustedDate.adjustTimeForTimezone(ms ?? Number.NaN), { locale });

/** In some languages the short month is a number ("6 7 2026"): there its full name is used. */
const nameMonth = (date: DateTime, pattern: string) =>
  pattern.replace('MMM', (short) => (/\d/.test(date.toFormat(short)) ? 'MMMM' : short));

const inSeconds = (seconds: Moment) => (seconds ?? Number.NaN) * 1000;

/**
 * `Intl` formats keep the time zone in which they were created, and the app runs for weeks. So the local time is
 * formatted as if it were UTC, which stays right when staff change the device's time zone.
 */
const format = (date: DateTime, form: DateTimeFormatOptions | string) => {
  const reading = date.setZone('utc', { keepLocalTime: true });
  if (!reading.isValid) return '';
  return typeof form === 'string' ? reading.toFormat(nameMonth(reading, form)) : reading.toLocaleString(form);
};

/** The time as a Luxon date in display time, for callers that need another format. */
export const getLocalizedDate = (seconds: Moment, locale?: string) =>
  displayTime(inSeconds(seconds), locale || config.defaultLocale);

/** Hour and minute as the locale writes them; without a locale, as the device does. */
export const getLocalizedDateString = (seconds: Moment, locale?: string) =>
  format(displayTime(inSeconds(seconds), locale), DateTime.TIME_24_SIMPLE);

/** Hour and minute as the locale writes them; without a locale, in English. */
export const getFormattedTimeString = (seconds: Moment, locale?: string) =>
  format(getLocalizedDate(seconds, locale), DateTime.TIME_24_SIMPLE);

/** Always "HH:mm". */
export const getFormattedTime = (seconds: Moment, locale?: string) =>
  format(getLocalizedDate(seconds, locale), 'HH:mm');

/** Such as "6 Jul 2026, 09:05". */
export const formatShortDateTime = (date: DateTime) => format(date, 'd MMM yyyy, HH:mm');

export const getLocalizedShortDateTime = (ms: Moment, locale?: string) =>
  formatShortDateTime(displayTime(ms, locale || config.defaultLocale));

/** Such as "6 Jul 26, 09:05". */
export const getLocalizedNoticeTime = (seconds: Moment, locale?: string) =>
  format(getLocalizedDate(seconds, locale), 'd MMM yy, HH:mm');

/** The weekday's full name. */
export const getLocalizedDayName = (seconds: Moment, locale?: string) =>
  format(getLocalizedDate(seconds, locale), 'cccc');

/** "Today", "Tomorrow", or a date such as "Jul 6". */
export const getScheduledDateTranslated = (intl: MessageFormatter, locale: string | undefined, seconds: Moment) => {
  if (!seconds) return '';
  const day = getLocalizedDate(seconds, locale);
  const today = DateTime.now();
  const { scheduledDates } = $tk.screens.OrderManagement;
  if (day.hasSame(today, 'day')) return intl.formatMessage({ id: scheduledDates.today });
  if (day.hasSame(today.plus({ days: 1 }), 'day')) return intl.formatMessage({ id: scheduledDates.tomorrow });
  return format(day, { month: 'short', day: 'numeric' });
};

/** 754 seconds become "12:34", 4505 seconds "75:05". */
export const formatCountdown = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
