/*
 * Turns calls such as `analytics.events.newOrderRowTapped({ orderId })` into actions that queue
 * event records in the store. A proxy makes the reporting function for each name, `report`
 * captures the state and the device properties, a builder makes the records, and `enqueue`
 * dispatches them. Until the builders are loaded this ends asynchronously, afterwards within the
 * call. `init` must come first, or the event is lost and only an error is logged.
 */
import type { Store } from '@reduxjs/toolkit';
import type { AnalyticsEvent, DeviceProperties } from '@/api/contract/records/analyticsEvents';
import { config } from '@/config';
import { getDeviceOSVersion } from '@/foundation/device/deviceQueries';
import type { FlagsService } from '@/foundation/flags/FlagsService';
import { loadWithRetries } from '@/foundation/loadWithRetries';
import { logger } from '@/foundation/logger';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';
import { requestEnqueueEventsAction } from '@/rdx/analytics/slice';
import { selectAppOrDeviceLocale } from '@/rdx/locales/slice';
import { selectSessionId } from '@/rdx/session/selectors';
import type { appEvents } from './events/appEvents';
import type { EventBuilder } from './events/describe';

const getDeviceProperties = (state: RootState): DeviceProperties => ({
  version: config.version,
  verbose_app_version: appInformation.verboseVersion,
  device_os_version: getDeviceOSVersion(),
  session_id: selectSessionId(state) ?? '',
  language: selectAppOrDeviceLocale(state),
  device_local_epoch_timestamp_millis: TarvAdjustedDate.now(),
});

interface AnalyticsConfig {
  appStore: Store<RootState>;
  flagsService: FlagsService;
}

type Builders = typeof appEvents;
/**
 * Drops the state from each builder's parameters: `EventBuilder<[{ type }]>` becomes a function
 * that takes only `{ type }`.
 */
type AppEvents = {
  [Name in keyof Builders]: Builders[Name] extends EventBuilder<infer Given> ? (...given: Given) => void : never;
};

type Report = (...given: never[]) => void;

/** Reports analytics events. Errors are only logged: they never reach the caller. */
export class AnalyticsService {
  private config?: AnalyticsConfig;
  /** The functions that build the event records. They are loaded with the first event. */
  private builders?: Readonly<Record<string, EventBuilder<never[]>>>;

  readonly events = new Proxy<Record<string, Report>>(
    {},
    {
      // Makes a function at the first access and keeps it, so the same name gives the same
      // function again. A name without a builder also gets one, but its report queues nothing.
      get: (reports, name: string) => {
        reports[name] ??= (...given) => this.report(name, given);
        return reports[name];
      },
    },
  ) as AppEvents;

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

  /** Reads state and time at the call, because the record may be built later. */
  private report(name: string, given: never[]) {
    const fail = (err: unknown) => logger.error('Failed to process analytics event', { err, event: given[0] ?? {} });
    try {
      const state = this.getAppStore().getState();
      const device_properties = getDeviceProperties(state);
      // Uses the captured state, but looks up the builder only when it runs, which may be after
      // the import.
      const enqueue = () => this.enqueue(this.builders?.[name]?.(state, ...given) ?? [], device_properties);
      // The `try` covers only the direct call. Errors after the import need the `catch` of the
      // promise.
      if (this.builders) enqueue();
      else this.loadBuilders().then(enqueue).catch(fail);
    } catch (error) {
      fail(error);
    }
  }

  private async loadBuilders() {
    // Several early events may each get here, but a module is evaluated only once. After a failed
    // import the field stays unset, so the next event tries again.
    this.builders = (await loadWithRetries(() => import('./events/appEvents'))).appEvents;
  }

  private enqueue(built: AnalyticsEvent | AnalyticsEvent[], device_properties: DeviceProperties) {
    // Treats a single record and a list alike: an event about two providers becomes one action
    // with two records.
    const events = [built].flat().map((event) => ({ ...event, device_properties }));
    // The records of one event share their type, so the first one names it for all. An empty list
    // dispatches nothing.
    const [first] = events;
    if (first) this.getAppStore().dispatch(requestEnqueueEventsAction({ eventType: first.type, events }));
  }
}
