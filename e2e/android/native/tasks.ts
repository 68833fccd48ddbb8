import type { Tablet } from './tablet';

/** expo-task-manager, for the task that takes silent pushes; none ever comes. */
export const tasks = ({ expo: { async } }: Tablet) => ({
  expoModules: {
    ExpoTaskManager: () => ({ EVENT_NAME: 'TaskManager.executeTask' }),
    ExpoBackgroundNotificationTasksModule: () => ({
      registerTaskAsync: async('registerTaskAsync', ['String'], () => {}),
    }),
  },
});
