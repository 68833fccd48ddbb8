import type { AnalyticsEvent, DeviceProperties } from '@/api/contract/records/analyticsEvents';

/** One event as it is queued and uploaded. */
export type RestaurantAppEvent = AnalyticsEvent & { device_properties: DeviceProperties };

export interface EventsOfOneType {
  eventType: string;
  events: RestaurantAppEvent[];
}

/** Events on their way to the platform. Kept across restarts and logouts. */
export interface AnalyticsSliceState {
  /** Admitted requests since the last move to the batch; each may bring several events. */
  queueSize: number;
  enqueuedEvents: RestaurantAppEvent[];
  eventBatch: { events: RestaurantAppEvent[] };
}
