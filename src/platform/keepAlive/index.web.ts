import type { KeepAlive } from './contract';

let release = () => {};

/** Browsers may freeze hidden tabs, but not a tab that holds a lock. */
const holdLock = () =>
  new Promise<void>((started, failed) => {
    const held = new Promise<void>((done) => {
      release = done;
    });
    const hold = () => {
      started();
      return held;
    };
    navigator.locks.request('keep-alive', { mode: 'shared' }, hold).catch(failed);
  });

export const keepAlive: KeepAlive = {
  // Pages served over plain http have no locks.
  async start() {
    if ('locks' in navigator) await holdLock();
    return true;
  },
  stop: async () => release(),
  leaveTimer: () =>
    new Promise((resolve) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => {
        port1.close();
        resolve();
      };
      port2.postMessage(null);
    }),
  // Hidden pages run without a task.
  registerTask: () => {},
};
