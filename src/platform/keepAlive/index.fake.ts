import type { KeepAlive } from './contract';

interface FakeKeepAlive extends KeepAlive {
  isRunning: boolean;
  /** The next call of the device fails. */
  isBroken: boolean;
  /** The device has ended the app behind another one, and now brings it back without a screen. */
  bringBack(): void;
}

let task = () => {};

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
  registerTask: (work) => {
    task = work;
  },
  bringBack: () => task(),
};
