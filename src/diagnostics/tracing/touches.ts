interface Limits {
  maxAgeMillis: number;
  maxEntries: number;
}

/** Counts recent events in a sliding window. Old events are removed, and the number of stored ones is limited. */
export class EventGauge {
  /** Event times in milliseconds, newest first. */
  private eventTimes: number[] = [];

  constructor(private readonly limits: Limits) {}

  recordEvent(time = TarvAdjustedDate.now()) {
    this.removeExpiredEntries(time);
    this.eventTimes = [time, ...this.eventTimes.slice(0, this.limits.maxEntries - 1)];
  }

  countEventsInWindow(windowMillis: number) {
    const now = TarvAdjustedDate.now();
    const firstTooOld = this.eventTimes.findIndex((time) => this.isExpired(time, now) || now - time > windowMillis);
    return firstTooOld === -1 ? this.eventTimes.length : firstTooOld;
  }

  removeExpiredEntries(now: number) {
    while (this.eventTimes.length > 0 && this.isExpired(this.eventTimes.at(-1) ?? 0, now)) this.eventTimes.pop();
  }

  private isExpired(time: number, now: number) {
    return time + this.limits.maxAgeMillis <= now;
  }
}

const MINUTE_BOUNDS = [2, 5, 10, 15, 20, 25, 30];

/** How long ago a touch was, exactly and as a class that reports can be grouped by. */
export const getTouchTimingLogProps = (timestampMillis: number | null) => {
  if (timestampMillis === null) return { secondsAgo: null, proximityClass: 'NEVER' };
  const secondsAgo = Math.floor((TarvAdjustedDate.now() - timestampMillis) / 1000);
  const bound = MINUTE_BOUNDS.find((minutes) => secondsAgo / 60 <= minutes);
  return { secondsAgo, proximityClass: bound ? `LAST_${bound}_MINUTES` : 'N/A' };
};
