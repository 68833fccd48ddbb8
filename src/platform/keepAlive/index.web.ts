import type { KeepAlive } from './contract';

let release = () => {};

/** A browser may freeze a tab that nobody looks at, but not one that holds a lock. */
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
  // A page that came by plain http has no locks.
  async start() {
    if ('locks' in navigator) await holdLock();
    return true;
  },
  stop: async () => release(),
  // The page's scripts run with or without a task.
  registerTask: () => {},
};
