/** A burst of touches: staff who hammer on the screen because it does not do what they want. */
export interface TouchSpamEvent {
  timestampMillis: number | null;
  eventCount: number | null;
  windowSizeSeconds: number | null;
  /** The order alert that showed at that moment. */
  withOrderAlert: string | null;
}

export interface TracingSliceState {
  latestTouchSpamEvent: TouchSpamEvent;
  latestTouchStartTimestampMillis: number | null;
}
