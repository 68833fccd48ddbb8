import type { BackgroundTaskOptions } from 'react-native-background-actions';
import type { Tablet } from './tablet';

/**
 * react-native-background-actions (BackgroundActionsModule.java, RNBackgroundActionsTask.java), which is a service in the
 * foreground with one task (HeadlessJsTaskService.kt). While a task runs, the timers of the scripts go on.
 */
export const keepAlive = (tablet: Tablet) => {
  const { disk, state, tasks, appConfig } = tablet;
  let lastTask = 0;
  /** The tasks that the running service began. */
  let ownTasks = new Set<number>();
  /** The library forgets its service with the process. */
  let isKnown = false;

  const stopService = () => {
    disk.service = undefined;
    ownTasks = new Set();
  };
  const startTask = ({ taskName }: BackgroundTaskOptions) => {
    lastTask += 1;
    tasks.add(lastTask);
    ownTasks.add(lastTask);
    tablet.wake();
    tablet.run(() => tablet.call('AppRegistry', 'startHeadlessTask', lastTask, taskName, {}));
  };
  tablet.bringServiceBack = () => {
    if (disk.service) startTask(disk.service);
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
    disk.service = options;
    tablet.later(() => startTask(options));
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
          if (ownTasks.delete(id) && ownTasks.size === 0) stopService();
        },
        notifyTaskRetry: async () => false,
      },
    },
  };
};
