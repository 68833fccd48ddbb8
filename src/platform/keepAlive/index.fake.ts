import type { KeepAlive } from './contract';

interface FakeKeepAlive extends KeepAlive {
  isRunning: boolean;
  /** How many tasks were started and have not ended. */
  runningTasks: number;
  /** The next call of the device fails. */
  isBroken: boolean;
}

const tasks = new Map<string, () => Promise<void>>();

const set = async (isRunning: boolean) => {
  if (keepAlive.isBroken) throw new Error('No foreground service');
  keepAlive.isRunning = isRunning;
};

export const keepAlive: FakeKeepAlive = {
  isRunning: false,
  runningTasks: 0,
  isBroken: false,
  start: () => set(true),
  stop: () => set(false),
  registerTask: (name, work) => void tasks.set(name, work),
  async runTask(name) {
    keepAlive.runningTasks += 1;
    tasks
      .get(name)?.()
      .then(() => {
        keepAlive.runningTasks -= 1;
      });
  },
};
