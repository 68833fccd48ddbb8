/**
 * The app's clock. A tablet's own clock may be wrong, while order times come from the platform. So there are two offsets:
 * device clock + `offset` = corrected time, which is stored, compared and sent; corrected time + `timezoneOffset` =
 * display time, which matches the clock that the device shows.
 *
 * An instance holds corrected time. Only its hour, weekday, date and texts are in display time; minutes, seconds and
 * `getTime` are not. Its JSON is in display time too: send numbers, not instances.
 */
export class TarvAdjustedDateClass extends Date {
  /** Seconds by which the corrected clock may differ from the platform's. */
  static MIN_LOCAL_TIME_DIFFERENCE = 300;
  static offset = 0;
  static timezoneOffset = 0;
  static timezeonOffsetSeconds = 0;

  /** Takes a reading of the device clock, in milliseconds or as a date text; anything else means now. */
  constructor(value?: unknown) {
    super(correctedInstant(value));
  }

  /** The display time of this instant, as a plain date. */
  adjustTimeForTimezone() {
    return new Date(this.getTime() + TarvAdjustedDateClass.timezoneOffset);
  }

  override toString() {
    return this.adjustTimeForTimezone().toString();
  }

  override toISOString() {
    return this.adjustTimeForTimezone().toISOString();
  }

  override toLocaleString(locales?: Intl.LocalesArgument, options?: Intl.DateTimeFormatOptions) {
    return this.adjustTimeForTimezone().toLocaleString(locales, options);
  }

  override toLocaleDateString(locales?: Intl.LocalesArgument, options?: Intl.DateTimeFormatOptions) {
    return this.adjustTimeForTimezone().toLocaleDateString(locales, options);
  }

  override toLocaleTimeString(locales?: Intl.LocalesArgument, options?: Intl.DateTimeFormatOptions) {
    return this.adjustTimeForTimezone().toLocaleTimeString(locales, options);
  }

  override getHours() {
    return this.adjustTimeForTimezone().getHours();
  }

  /** Sets the time of day that the display time shows, on the calendar day of the corrected instant. */
  override setHours(hours: number, minutes = this.getMinutes(), seconds = this.getSeconds(), milliseconds?: number) {
    const { offset, timezoneOffset } = TarvAdjustedDateClass;
    if (timezoneOffset === 0) return super.setHours(hours, minutes, seconds, milliseconds ?? this.getMilliseconds());
    return super.setHours(hours, minutes, seconds, (milliseconds ?? 0) + offset);
  }

  override getDay() {
    return this.adjustTimeForTimezone().getDay();
  }

  override getMonth() {
    return this.adjustTimeForTimezone().getMonth();
  }

  override getFullYear() {
    return this.adjustTimeForTimezone().getFullYear();
  }

  override getDate() {
    return this.adjustTimeForTimezone().getDate();
  }

  static setOffset(ms: number) {
    TarvAdjustedDateClass.offset = ms;
  }

  static setTimezoneOffset(ms: number) {
    TarvAdjustedDateClass.timezoneOffset = ms;
    TarvAdjustedDateClass.timezeonOffsetSeconds = Math.floor(ms / 1000);
  }

  /** Corrected time in milliseconds. */
  static override now() {
    return Date.now() + TarvAdjustedDateClass.offset;
  }

  static nowSeconds() {
    return Math.floor(TarvAdjustedDateClass.now() / 1000);
  }

  /** The device clock, uncorrected. */
  static nowLocal() {
    return Date.now();
  }

  static nowLocalSeconds() {
    return Math.floor(Date.now() / 1000);
  }

  static adjustTimeForTimezoneSeconds(seconds: number) {
    return seconds + TarvAdjustedDateClass.timezeonOffsetSeconds;
  }

  static adjustTimeForTimezone(ms: number) {
    return ms + TarvAdjustedDateClass.timezoneOffset;
  }

  static isAdjusted() {
    return TarvAdjustedDateClass.offset !== 0 || TarvAdjustedDateClass.timezoneOffset !== 0;
  }

  /** Compares a reading of the device clock with the platform's time at that moment, and sets the offsets if they differ. */
  static checkAndUpdate(localSeconds: number, serverSeconds: number) {
    const corrected = Math.floor((localSeconds * 1000 + TarvAdjustedDateClass.offset) / 1000);
    if (Math.abs(corrected - serverSeconds) <= TarvAdjustedDateClass.MIN_LOCAL_TIME_DIFFERENCE) return;
    const deviceIsAheadBy = (localSeconds - serverSeconds) * 1000;
    TarvAdjustedDateClass.setOffset(-deviceIsAheadBy);
    TarvAdjustedDateClass.setTimezoneOffset(deviceIsAheadBy);
  }

  static reset() {
    TarvAdjustedDateClass.setOffset(0);
    TarvAdjustedDateClass.setTimezoneOffset(0);
  }
}

const correctedInstant = (value: unknown) => {
  if (typeof value === 'number') return value + TarvAdjustedDateClass.offset;
  if (typeof value === 'string') return Date.parse(value) + TarvAdjustedDateClass.offset;
  return TarvAdjustedDateClass.now();
};
