import type { KeepAlive } from './contract';

interface FakeKeepAlive extends KeepAlive {
  isRunning: boolean;
  /** While true, `start` and `stop` fail. */
  isBroken: boolean;
  /** Acts as Android does after it ended the app in the background: restarts it without a screen. */
  bringBack(): void;
}

let task = (_isAfterNativeError: boolean) => {};

const set = async (isRunning: boolean) => {
  if (keepAlive.isBroken) throw new Error('No foreground service');
  keepAlive.isRunning = isRunning;
};

export const keepAlive: FakeKeepAlive = {
  isRunning: false,
  isBroken: false,
  async start() {
    await set(true);
    return true;
  },
  stop: () => set(false),
  leaveTimer: async () => {},
  registerTask: (work) => {
    task = work;
  },
  bringBack: () => task(false),
};
