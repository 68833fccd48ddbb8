/*
 * Simulates long stretches of time to check when recurrent tasks become due, with the real task
 * definitions and the real epic. `start` registers the chosen tasks, starts the checks and returns
 * `run`, which moves the clock and notes in `times` when each action type appeared.
 */
import { config } from '@/config';
import { startStore } from '@/rdx/testing/startStore';
import { createTask } from '@/services/tasks/createTask';
import { TaskService } from '@/services/tasks/TaskService';
import { TaskId } from '@/services/tasks/types';
import { tasksEpic } from './effects';
import { runRecurrentTasksAction } from './slice';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const START = 1_700_000_000_000;

const start = (ids: TaskId[]) => {
  const taskService = new TaskService();
  for (const id of ids) taskService.addTask(createTask(id, config));
  const { dispatch, actions } = startStore(tasksEpic, { taskService, config });
  const times = new Map<string, number[]>();
  const run = (duration: number) => {
    // Moves in steps of 12 seconds, the same length as a tick, and files new actions under the end
    // of their step. Durations should be multiples of 12 seconds, or the last step overshoots.
    for (const end = Date.now() + duration; Date.now() < end; ) {
      const before = actions.length;
      jest.advanceTimersByTime(12 * SECOND);
      for (const { type } of actions.slice(before)) times.set(type, [...(times.get(type) ?? []), Date.now() - START]);
    }
  };
  dispatch(runRecurrentTasksAction());
  return { taskService, dispatch, times, run };
};

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a simulated day runs every task at its own interval, and leaves no timers behind', () => {
  jest.spyOn(Math, 'random').mockReturnValue(0);
  const { taskService, times, run } = start(Object.values(TaskId));
  run(24 * HOUR);

  // Turns the first three times into waits; the first is measured from the start.
  const readIntervals = (type: string) => {
    const [first = 0, second = 0, third = 0] = times.get(type) ?? [];
    return [first, second - first, third - second];
  };
  const tick = 12 * SECOND;
  // A task is due only when more than its period has passed, so it runs one tick later: after 2
  // minutes exactly it still waits, and at 2:12 it runs. Tasks that start with a negative
  // timestamp run at the first tick. The platform status then waits its jittered 2 minutes once,
  // and its regular 3 minutes after that.
  expect(Object.fromEntries([...times.keys()].map((type) => [type, readIntervals(type)]))).toEqual({
    '@notification/SEND_LOCAL_PUSH_NOTIFICATION': Array(3).fill(2 * MINUTE + tick),
    '@app/FETCH_APP_VERSION_DATA_START': Array(3).fill(HOUR + tick),
    '@provider/GET_PROFILE_START': Array(3).fill(HOUR + tick),
    '@system/COLLECT_DEVICE_METRICS': [tick, HOUR + tick, HOUR + tick],
    '@provider/TRY_TO_SHOW_PROVIDER_INACTIVE_REMINDER': Array(3).fill(MINUTE + tick),
    '@app/FETCH_PROVIDER_MESSAGES_START': Array(3).fill(15 * MINUTE + tick),
    '@analytics/REQUEST_EVENT_FLUSH': Array(3).fill(5 * MINUTE + tick),
    '@system/CHECK_BLOB_REGISTRY_SIZE': Array(3).fill(30 * MINUTE + tick),
    '@platformStatus/UPDATE_PLATFORM_STATUS_START': [tick, 2 * MINUTE + tick, 3 * MINUTE + tick],
    '@system/CHECK_AND_INSTALL_OTA_UPDATES': Array(3).fill(30 * MINUTE + tick),
  });
  // Ten action types come from nine tasks, as a task may return several actions.
  expect(taskService.getTasks().size).toBe(9);
  expect(jest.getTimerCount()).toBe(1);
});

test.each([
  [0, HOUR],
  [0.9999, 1.5 * HOUR],
])('with the random number %d, the first wait is %d ms', (random, wait) => {
  jest.spyOn(Math, 'random').mockReturnValue(random);
  // Plain scaling by 0.9999 would miss 1.5 hours by 180 ms, so the wait is evidently rounded.
  expect(createTask('refetchCriticalData', config).jitterPeriod).toBe(wait);
});

test('a clock that was set back by a day delays no task by more than its period', () => {
  const { times, run } = start(['providerMessages']);
  run(5 * MINUTE);
  // Changes only the adjusted clock that the epic reads; `Date.now()`, which `run` uses, goes on
  // as before.
  TarvAdjustedDate.checkAndUpdate(24 * HOUR, 0);
  // The next tick moves the future timestamp to the present, at 5:12. The task is due 15:12 later,
  // at 20:24, just inside the 21 minutes.
  run(16 * MINUTE);
  TarvAdjustedDate.reset();
  expect(times.get('@app/FETCH_PROVIDER_MESSAGES_START')).toHaveLength(1);
});

test('a new start of the checks replaces the old one', () => {
  const { dispatch, times, run } = start(['updatePlatformStatus']);
  jest.advanceTimersByTime(5 * SECOND);
  dispatch(runRecurrentTasksAction());
  run(24 * SECOND);
  // The second start came at 5 seconds, so its first tick is at 5 + 12 = 17.
  expect(times.get('@platformStatus/UPDATE_PLATFORM_STATUS_START')).toEqual([17 * SECOND]);
});
