/** One event as it is queued and uploaded; the other members depend on its type. */
export interface RestaurantAppEvent {
  type: string;
  [member: string]: unknown;
}

export interface EventsOfOneType {
  eventType: string;
  events: RestaurantAppEvent[];
}

/** Events on their way to the platform. Kept across restarts and logouts. */
export interface AnalyticsSliceState {
  queueSize: number;
  enqueuedEvents: RestaurantAppEvent[];
  eventBatch: { events: RestaurantAppEvent[] };
}
