/*
 * Filters the pushes that start silent work and passes their user on to `collectLogs`.
 */
import { isRecord } from '@/foundation/collections/guards';
import { getBackgroundTaskStore, SILENT_NOTIFICATION_TYPES } from './backgroundTaskStore';
import { collectLogs } from './collectLogs';

/** What the app does for pushes that nobody sees. */
export const take = async (data: unknown) => {
  if (!isRecord(data)) return;
  // The fields may be nested under `data` or stand at the top level; both forms are accepted.
  const payload = isRecord(data.data) ? data.data : data;
  const { type, user_id: userId } = payload;
  if (typeof type === 'string' && SILENT_NOTIFICATION_TYPES.includes(type) && userId) await collectLogs(String(userId));
};

export const getUserId = () => getBackgroundTaskStore()?.getState().session.generic.userId;
