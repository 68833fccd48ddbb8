import type { NotificationPermission } from './types';

/** Until notifications are set up there is nothing to allow, so nobody is asked. */
export const notificationPermission: NotificationPermission = {
  checkPermission: async () => 'granted',
  requestPermission: async () => 'granted',
};
