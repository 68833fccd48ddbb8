import type { Tablet } from './tablet';

const UNTIL_LISTENING_MS = 1000;
const UNTIL_TORN_DOWN_MS = 2000;
const URGENCY_MS = 10_000;
/** The headless task with which Expo keeps the timers running during the first push, but not for longer than this. */
const TIMER_TASK = { id: -1, longestMs: 600_000 };

/** expo-task-manager (TaskService.java), for the task that takes silent pushes. */
export const tasks = (tablet: Tablet) => {
  const { disk, state, setTimer } = tablet;
  const { async } = tablet.expo;
  const events = new Set<string>();
  /** Whether the app was only started to handle a push, without a screen. */
  let isLoadedForPush = false;

  const tearDown = () => {
    if (isLoadedForPush && events.size === 0 && !state.hasScreen) tablet.stop();
  };
  const endTimerTask = () => void tablet.tasks.delete(TIMER_TASK.id);
  const endUrgency = () => {
    tablet.hasUrgentPush = false;
  };
  tablet.push = (data, isUrgent) => {
    tablet.hasUrgentPush = isUrgent;
    setTimer(endUrgency, URGENCY_MS, false);
    isLoadedForPush ||= !state.hasScreen;
    if (events.size === 0) {
      tablet.tasks.add(TIMER_TASK.id);
      tablet.wake();
      setTimer(endTimerTask, TIMER_TASK.longestMs, false);
    }
    const eventId = `push ${events.size}`;
    events.add(eventId);
    const body = { data: { data }, error: null, executionInfo: { eventId, taskName: disk.pushTask } };
    const tell = () => tablet.run(() => tablet.expoModules.ExpoTaskManager?.emit('TaskManager.executeTask', body));
    setTimer(tell, UNTIL_LISTENING_MS, false);
  };

  return {
    expoModules: {
      ExpoTaskManager: () => ({
        EVENT_NAME: 'TaskManager.executeTask',
        notifyTaskFinishedAsync: async(
          'notifyTaskFinishedAsync',
          ['String', 'Map'],
          (_: string, { eventId }: { eventId: string }) => {
            events.delete(eventId);
            if (events.size > 0) return;
            endTimerTask();
            setTimer(tearDown, UNTIL_TORN_DOWN_MS, false);
          },
        ),
      }),
      ExpoBackgroundNotificationTasksModule: () => ({
        registerTaskAsync: async('registerTaskAsync', ['String'], (name: string) => {
          disk.pushTask = name;
        }),
      }),
    },
  };
};
