import { registerTaskAsync } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { lastAsLongAsService } from '@/platform/keepAlive';
import type { SilentPushes } from './contract';

let isHeld = false;

/**
 * Scripts that were loaded for a push are torn down when no push has a task any more, though the service needs them, too. So
 * one task stays open.
 */
const holdScripts = async () => {
  if (isHeld) return;
  isHeld = true;
  await lastAsLongAsService();
  isHeld = false;
};

export const silentPushes: SilentPushes = {
  async register(taskName, loadWork) {
    // At once: a start for a push alone looks for its task as soon as the program is loaded.
    defineTask(taskName, async ({ data }) => {
      await (await loadWork()).take(data);
      await holdScripts();
    });
    await registerTaskAsync(taskName);
  },
};
