import { interval, mergeMap, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { TaskService } from '@/services/tasks/TaskService';
import type { RecurrentTask } from '@/services/tasks/types';
import { runRecurrentTasksAction } from './slice';

const usesJitter = ({ jittered, jitterPeriod = 0, lastRunTimestamp }: RecurrentTask) =>
  !jittered && jitterPeriod > 0 && lastRunTimestamp > 0;

const isDue = (task: RecurrentTask, now: number) => {
  const wait = usesJitter(task) ? (task.jitterPeriod ?? task.period) : task.period;
  return task.lastRunTimestamp < 0 || now - task.lastRunTimestamp > wait;
};

/**
 * When the clock was set back, tasks wait for their period from now on. Otherwise they would pause for as long as the
 * clock had been wrong.
 */
const resetFutureTimestamps = (taskService: TaskService, now: number) => {
  for (const { id, lastRunTimestamp } of taskService.getTasks().values()) {
    if (lastRunTimestamp > now) taskService.updateTask(id, { lastRunTimestamp: now });
  }
};

const runDueTasks = (taskService: TaskService) => {
  const now = TarvAdjustedDate.now();
  resetFutureTimestamps(taskService, now);
  const due = [...taskService.getTasks().values()].filter((task) => isDue(task, now));
  return due.flatMap((task) => {
    taskService.updateTask(task.id, { lastRunTimestamp: now, jittered: task.jittered || usesJitter(task) });
    return task.getStoreActions();
  });
};

/** Runs the due tasks at every tick. Another run action restarts the interval. */
export const delayedTasksEpic: AppEpic = (action$, _, { taskService, config }) =>
  action$.pipe(
    actionFilter(runRecurrentTasksAction),
    switchMap(() => interval(config.timers.recurrentTasksCheckIntervalInMs)),
    mergeMap(() => runDueTasks(taskService)),
  );

export const tasksEpic = combineEpics(delayedTasksEpic);
