import type { PushWork, SilentPushes } from './contract';

interface FakeSilentPushes extends SilentPushes {
  taskName?: string;
  loadWork?: () => Promise<PushWork>;
  /** Resolves when the app has handled the push. */
  arrive(event: unknown): Promise<void>;
}

export const silentPushes: FakeSilentPushes = {
  async register(taskName, loadWork) {
    Object.assign(silentPushes, { taskName, loadWork });
  },
  async arrive(event) {
    const work = await silentPushes.loadWork?.();
    await work?.handlePush(event);
  },
};
