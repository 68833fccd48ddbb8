import type { RecurrentTask, TaskId } from './types';

/** The recurring tasks. `tasksEpic` checks them regularly, and runs those that are due. */
export class TaskService {
  private readonly tasks = new Map<TaskId, RecurrentTask>();

  /** Replaces a task with the same id. */
  addTask(task?: RecurrentTask) {
    if (task) this.tasks.set(task.id, task);
  }

  hasTask(id: TaskId) {
    return this.tasks.has(id);
  }

  getTask(id: TaskId) {
    return this.tasks.get(id);
  }

  getTasks(): ReadonlyMap<TaskId, RecurrentTask> {
    return this.tasks;
  }

  updateTask(id: TaskId, changes: Partial<Omit<RecurrentTask, 'id'>>) {
    const task = this.tasks.get(id);
    if (task) this.tasks.set(id, { ...task, ...changes });
  }

  removeTask(id: TaskId) {
    this.tasks.delete(id);
  }

  removeAllTasks() {
    this.tasks.clear();
  }
}
