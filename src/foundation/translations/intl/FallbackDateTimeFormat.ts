/*
 * Lets the engine format in en-GB, then replaces month and weekday names part by part with those
 * from `dateNames`. `format` joins the result of `formatToParts`, so both give the same text.
 */
import { dateNames, type FallbackLanguage } from './dateNames';

const ENGLISH = {
  month: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
  weekday: ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'],
};

/** Formats dates as in British English, because the fallback languages use the same order, and translates the names. */
export class FallbackDateTimeFormat extends Intl.DateTimeFormat {
  constructor(
    private readonly language: FallbackLanguage,
    private readonly options: Intl.DateTimeFormatOptions = {},
  ) {
    super('en-GB', options);
  }

  override format(date?: Date | number) {
    return this.formatToParts(date)
      .map(({ value }) => value)
      .join('');
  }

  override formatToParts(date?: Date | number) {
    const parts = super.formatToParts(date);
    return parts.map((part, index) => ({ ...part, value: this.translate(part, parts[index - 1]) }));
  }

  override resolvedOptions() {
    return { ...super.resolvedOptions(), locale: this.language };
  }

  private translate({ type, value }: Intl.DateTimeFormatPart, previous?: Intl.DateTimeFormatPart) {
    const names = dateNames[this.language];
    // After a full month name, the separator changes too: "15 July 2026" gets ", " before the year
    // in Georgian.
    if (type === 'literal' && previous?.type === 'month' && this.options.month === 'long') return names.beforeYear;
    if (type !== 'month' && type !== 'weekday') return value;
    const length = this.options[type] === 'long' ? 'long' : 'short';
    // Three letters identify the name, also for "Sept". A numeric month such as "07" isn't found
    // and stays as it is.
    return names[type][length][ENGLISH[type].indexOf(value.slice(0, 3))] ?? value;
  }
}
