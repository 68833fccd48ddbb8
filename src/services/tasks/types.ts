import type { Action } from '@reduxjs/toolkit';

export const TaskId = {
  remindThatUserInBackground: 'remindThatUserInBackground',
  refetchCriticalData: 'refetchCriticalData',
  collectDeviceMetrics: 'collectDeviceMetrics',
  providerInactiveReminder: 'providerInactiveReminder',
  providerMessages: 'providerMessages',
  sendAnalyticsEvents: 'sendAnalyticsEvents',
  monitorBlobRegistry: 'monitorBlobRegistry',
  updatePlatformStatus: 'updatePlatformStatus',
  checkOtaUpdates: 'checkOtaUpdates',
} as const;
export type TaskId = keyof typeof TaskId;

export const TaskType = { recurring: 'recurring' } as const;

/** Work that comes again and again until its task is removed. Times are milliseconds. */
export interface RecurrentTask {
  id: TaskId;
  type: keyof typeof TaskType;
  period: number;
  /** Takes the place of the period once, so that not all tablets ask the platform at the same moment. */
  jitterPeriod?: number;
  /** The jitter was used up. */
  jittered?: boolean;
  /** -1: due at the next check. */
  lastRunTimestamp: number;
  getStoreActions: () => Action[];
}
