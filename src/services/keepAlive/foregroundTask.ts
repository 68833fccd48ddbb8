import { keepAlive } from '@/platform/keepAlive';
import { registerAppCleanupCallback } from '@/services/exitApp/appCleanup';

export const FOREGROUND_TASK = 'ProviderAppForegroundService';

let finishTask = () => {};

/** Does nothing but last until the app ends or restarts. A later start takes the place of an earlier one. */
const foregroundTask = () =>
  new Promise<void>((finish) => {
    finishTask();
    finishTask = finish;
  });

keepAlive.registerTask(FOREGROUND_TASK, foregroundTask);
registerAppCleanupCallback(() => finishTask());
