export const DEFAULT_ANALYTICS_FLUSH_INTERVAL_SECONDS = 300;
export const DEFAULT_ANALYTICS_MAX_BATCH_SIZE = 50;

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** Periods of the recurring tasks. A jitter is a random time between its bounds, in steps of the check interval. */
export const timers = {
  recurrentTasksCheckIntervalInMs: 12 * SECOND,
  remindThatUserInBackgroundIntervalInMs: 2 * MINUTE,
  appRefetchCriticalDataIntervalInMs: HOUR,
  appRefetchCriticalDataMinJitterPeriodInMs: HOUR,
  appRefetchCriticalDataMaxJitterPeriodInMs: 1.5 * HOUR,
  sendDeviceMetricsIntervalInMS: HOUR,
  sendDeviceMetricsMinJitterPeriodInMs: HOUR,
  sendDeviceMetricsMaxJitterPeriodInMs: 1.5 * HOUR,
  sendAnalyticsEventsIntervalInMS: DEFAULT_ANALYTICS_FLUSH_INTERVAL_SECONDS * SECOND,
  offlineReminderInMS: MINUTE,
  getProviderMessagesIntervalInMs: 15 * MINUTE,
  blobRegistryMonitorIntervalInMs: 30 * MINUTE,
  updatePlatformStatusIntervalInMs: 3 * MINUTE,
  updatePlatformStatusMinJitterPeriodInMs: 2 * MINUTE,
  updatePlatformStatusMaxJitterPeriodInMs: 5 * MINUTE,
  otaUpdatesIntervalInMs: 30 * MINUTE,
  otaUpdatesAgeForceUpdateInMs: 12 * HOUR,
};
