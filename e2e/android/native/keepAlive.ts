import type { BackgroundTaskOptions } from 'react-native-background-actions';
import type { Tablet } from './tablet';

/**
 * react-native-background-actions (BackgroundActionsModule.java, RNBackgroundActionsTask.java), which is a service in the
 * foreground with one task (HeadlessJsTaskService.kt). While a task runs, the timers of the scripts go on.
 */
export const keepAlive = (tablet: Tablet) => {
  const { disk, state, tasks, appConfig } = tablet;
  let lastTask = 0;
  /** The library forgets its service when the scripts are loaded anew. */
  let isKnown = false;

  const stopService = () => {
    disk.service = undefined;
  };
  const startTask = () => {
    if (!disk.service) return;
    lastTask += 1;
    tasks.add(lastTask);
    disk.service.tasks.add(lastTask);
    tablet.wake();
    const { taskName } = disk.service.options;
    tablet.run(() => tablet.call('AppRegistry', 'startHeadlessTask', lastTask, taskName, {}));
  };
  tablet.bringServiceBack = () => {
    disk.service?.tasks.clear();
    startTask();
  };

  const start = async (options: BackgroundTaskOptions) => {
    if (isKnown) stopService();
    isKnown = true;
    const { taskTitle, taskDesc, taskIcon, foregroundServiceType } = options;
    if (!taskTitle || !taskDesc) throw new Error('Task title or description cannot be null');
    const [, notices] = appConfig.plugins.find(([name]) => name === 'expo-notifications') ?? [];
    if (
      typeof notices !== 'object' ||
      !notices.icon ||
      taskIcon.name !== 'notification_icon' ||
      taskIcon.type !== 'drawable'
    ) {
      throw new Error('Task icon not found');
    }
    if (!foregroundServiceType?.includes('specialUse')) throw new Error('The manifest declares the type "specialUse"');
    if (state.isInBackground && !disk.service) throw new Error('ForegroundServiceStartNotAllowedException');
    disk.service = { options, tasks: disk.service?.tasks ?? new Set() };
    tablet.later(startTask);
  };

  return {
    modules: {
      RNBackgroundActions: {
        start,
        stop: async () => {
          if (isKnown) stopService();
          isKnown = false;
        },
      },
      HeadlessJsTaskSupport: {
        notifyTaskFinished(id: number) {
          tasks.delete(id);
          if (disk.service?.tasks.delete(id) && disk.service.tasks.size === 0) stopService();
        },
        notifyTaskRetry: async () => false,
      },
    },
  };
};
