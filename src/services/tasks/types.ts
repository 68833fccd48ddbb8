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

/** Runs periodically until it is removed. Times are in milliseconds. */
export interface RecurrentTask {
  id: TaskId;
  type: keyof typeof TaskType;
  period: number;
  /** Replaces the first period, so that not all tablets send their requests at the same time. */
  jitterPeriod?: number;
  /** True once the jitter has been applied. */
  jittered?: boolean;
  /** -1: due at the next check. */
  lastRunTimestamp: number;
  getStoreActions: () => Action[];
}
