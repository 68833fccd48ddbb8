import type { Store } from '@reduxjs/toolkit';
import type { FlagsService } from '@/foundation/flags/FlagsService';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { requestEnqueueEventsAction } from '@/rdx/analytics/actions';
import { appEvents } from './events/appEvents';
import { type EventBuilder, getDeviceProperties } from './events/describe';

interface AnalyticsConfig {
  appStore: Store<RootState>;
  flagsService: FlagsService;
}

type Builders = typeof appEvents;
type AppEvents = {
  [Name in keyof Builders]: Builders[Name] extends EventBuilder<infer Given> ? (...given: Given) => void : never;
};

/** The one door for analytics events. Reporting one never fails towards its caller. */
export class AnalyticsService {
  private config?: AnalyticsConfig;

  readonly events = this.createEvents();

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

  private createEvents() {
    const builders: Readonly<Record<string, EventBuilder<never[]>>> = appEvents;
    const reports = Object.entries(builders).map(([name, build]) => [
      name,
      (...given: never[]) => this.report(build, given),
    ]);
    return Object.fromEntries(reports) as AppEvents;
  }

  /** A record shows the state and the time of its call. Those of one call go to the queue together, or none does. */
  private report(build: EventBuilder<never[]>, given: never[]) {
    try {
      const store = this.getAppStore();
      const state = store.getState();
      const events = [build(state, ...given)]
        .flat()
        .map((event) => ({ ...event, device_properties: getDeviceProperties(state) }));
      const [first] = events;
      if (first) store.dispatch(requestEnqueueEventsAction({ eventType: first.type, events }));
    } catch (err) {
      logger.error('Failed to process analytics event', { err, event: given[0] ?? {} });
    }
  }
}
