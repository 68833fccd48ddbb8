import { registerTaskAsync } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import type { SilentPushes } from './contract';

export const silentPushes: SilentPushes = {
  async register(taskName, loadWork) {
    // At once: a start for a push alone looks for its task as soon as the program is loaded.
    defineTask(taskName, async ({ data }) => (await loadWork()).take(data));
    await registerTaskAsync(taskName);
  },
};
