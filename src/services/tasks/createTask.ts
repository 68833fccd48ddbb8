import type { Action } from '@reduxjs/toolkit';
import type { Config } from '@/config';
import { requestEventFlushAction } from '@/rdx/analytics/slice';
import { fetchAppVersionDataAsyncAction, fetchProviderMessagesAsyncAction } from '@/rdx/app/actions';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/slice';
import { getProviderProfileAsyncAction, tryToShowProviderInactiveReminderAction } from '@/rdx/provider/actions';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { checkAndInstallOtaUpdates, checkBlobRegistrySizeAction, collectDeviceMetricsAction } from '@/rdx/system/slice';
import { type RecurrentTask, type TaskId, TaskType } from './types';

/** Returns a random time between the two bounds, both included, in steps from the lower one. */
const generateJitterPeriod = (lowerBound: number, upperBound: number, step: number) => {
  const lastStep = Math.floor((upperBound - lowerBound) / step);
  return lowerBound + Math.floor(Math.random() * (lastStep + 1)) * step;
};

type Timers = Config['timers'];

interface TaskDefinition {
  period: keyof Timers;
  /** Bounds of the random time before the first run. Default: the period. */
  jitter?: (timers: Timers) => [lowerBound: number, upperBound: number];
  /** The first run is at the first check, without waiting. */
  isDueAtOnce?: boolean;
  getStoreActions: (timers: Timers) => Action[];
}

const definitions: Record<TaskId, TaskDefinition> = {
  remindThatUserInBackground: {
    period: 'remindThatUserInBackgroundIntervalInMs',
    getStoreActions: () => [
      sendLocalPushNotificationAction({
        titleIntlId: $tk.notifications.reminderThatUserInBackground.title,
        bodyIntlId: $tk.notifications.reminderThatUserInBackground.message,
        isBackgroundOnly: true,
      }),
    ],
  },
  refetchCriticalData: {
    period: 'appRefetchCriticalDataIntervalInMs',
    jitter: (timers) => [
      timers.appRefetchCriticalDataMinJitterPeriodInMs,
      timers.appRefetchCriticalDataMaxJitterPeriodInMs,
    ],
    getStoreActions: () => [
      fetchAppVersionDataAsyncAction.request(),
      getProviderProfileAsyncAction.request({ isAutomaticFetch: true }),
    ],
  },
  collectDeviceMetrics: {
    period: 'sendDeviceMetricsIntervalInMS',
    jitter: (timers) => [timers.sendDeviceMetricsMinJitterPeriodInMs, timers.sendDeviceMetricsMaxJitterPeriodInMs],
    isDueAtOnce: true,
    getStoreActions: () => [collectDeviceMetricsAction()],
  },
  providerInactiveReminder: {
    period: 'offlineReminderInMS',
    getStoreActions: () => [tryToShowProviderInactiveReminderAction()],
  },
  providerMessages: {
    period: 'getProviderMessagesIntervalInMs',
    getStoreActions: () => [fetchProviderMessagesAsyncAction.request()],
  },
  sendAnalyticsEvents: {
    period: 'sendAnalyticsEventsIntervalInMS',
    jitter: (timers) => [0, 2 * timers.sendAnalyticsEventsIntervalInMS],
    getStoreActions: () => [requestEventFlushAction()],
  },
  monitorBlobRegistry: {
    period: 'blobRegistryMonitorIntervalInMs',
    getStoreActions: () => [checkBlobRegistrySizeAction()],
  },
  updatePlatformStatus: {
    period: 'updatePlatformStatusIntervalInMs',
    jitter: (timers) => [
      timers.updatePlatformStatusMinJitterPeriodInMs,
      timers.updatePlatformStatusMaxJitterPeriodInMs,
    ],
    isDueAtOnce: true,
    getStoreActions: () => [updatePlatformStatusAsyncAction.request()],
  },
  checkOtaUpdates: {
    period: 'otaUpdatesIntervalInMs',
    getStoreActions: (timers) => [
      checkAndInstallOtaUpdates({ ageForceUpdateInMs: timers.otaUpdatesAgeForceUpdateInMs, isManualCheck: false }),
    ],
  },
};

export const createTask = (id: TaskId, { timers }: Pick<Config, 'timers'>): RecurrentTask => {
  const definition = definitions[id];
  if (!definition) throw new Error(`Unknown task ID ${id}.`);
  const { period, jitter, isDueAtOnce, getStoreActions } = definition;
  return {
    id,
    type: TaskType.recurring,
    period: timers[period],
    jitterPeriod: jitter && generateJitterPeriod(...jitter(timers), timers.recurrentTasksCheckIntervalInMs),
    lastRunTimestamp: isDueAtOnce ? -1 : TarvAdjustedDate.now(),
    getStoreActions: () => getStoreActions(timers),
  };
};
