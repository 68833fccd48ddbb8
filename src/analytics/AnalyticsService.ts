import type { Store } from '@reduxjs/toolkit';
import type { FlagsService } from '@/foundation/flags/FlagsService';
import type { RootState } from '@/rdx/allReducers';
import { requestEnqueueEventsAction } from '@/rdx/analytics/actions';
import type { EventsOfOneType } from '@/rdx/analytics/types';
import { appEventAdapters } from './appEventAdapters';
import {
  type AppEventAdapter,
  createAppAnalyticsEventProcessor,
  type EventQueue,
} from './createAppAnalyticsEventProcessor';

interface AnalyticsConfig {
  appStore: Store<RootState>;
  flagsService: FlagsService;
}

type Adapters = typeof appEventAdapters;
type AppEvents = {
  [Name in keyof Adapters]: Adapters[Name] extends AppEventAdapter<infer Given> ? (...given: Given) => void : never;
};

const createAppAnalyticsEventProcessors = (queue: EventQueue) => {
  const adapters: Readonly<Record<string, AppEventAdapter<never[]>>> = appEventAdapters;
  const entries = Object.entries(adapters).map(([name, adapter]) => [
    name,
    createAppAnalyticsEventProcessor(queue, adapter),
  ]);
  return Object.fromEntries(entries) as AppEvents;
};

/** The one door for analytics events. Reporting one never fails towards its caller. */
export class AnalyticsService {
  private config?: AnalyticsConfig;

  readonly events = createAppAnalyticsEventProcessors({
    getAppStore: () => this.getAppStore(),
    enqueueEvents: (events) => this.enqueueEvents(events),
  });

  init(config: AnalyticsConfig) {
    this.config = config;
  }

  getConfig() {
    if (!this.config) throw new Error('[Analytics] Must initialize with .init() prior to usage!');
    return this.config;
  }

  getAppStore() {
    return this.getConfig().appStore;
  }

  /** Hands the records of one report to the queue in the store, together. */
  enqueueEvents(request: EventsOfOneType) {
    if (request.events.length > 0) this.getAppStore().dispatch(requestEnqueueEventsAction(request));
  }
}
