import type { Store } from '@reduxjs/toolkit';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import type { EventsOfOneType, RestaurantAppEvent } from '@/rdx/analytics/types';

/** What an adapter reads; it changes nothing. */
export interface AnalyticsContext {
  appStore: Store<RootState>;
}

/** Builds the records of one event: one, one for each provider that it concerns, or none. */
export type AppEventAdapter<Given extends unknown[]> = (
  context: AnalyticsContext,
  ...given: Given
) => { eventType: string; results: RestaurantAppEvent | RestaurantAppEvent[] };

export interface EventQueue {
  getAppStore(): Store<RootState>;
  enqueueEvents(events: EventsOfOneType): void;
}

/** What callers report an event with. It never fails towards them. */
export const createAppAnalyticsEventProcessor =
  <Given extends unknown[]>({ getAppStore, enqueueEvents }: EventQueue, adapter: AppEventAdapter<Given>) =>
  (...given: Given): void => {
    try {
      const { eventType, results } = adapter({ appStore: getAppStore() }, ...given);
      enqueueEvents({ eventType, events: [results].flat() });
    } catch (err) {
      logger.error('Failed to process analytics event', { err, event: given[0] ?? {} });
    }
  };
