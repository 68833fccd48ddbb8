import type { RecurrentTask, TaskId } from './types';

/** The table of recurrent work. `tasksEpic` looks through it and runs what is due. */
export class TaskService {
  private readonly tasks = new Map<TaskId, RecurrentTask>();

  /** Replaces a task of the same id, which keeps its place in the table. */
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
