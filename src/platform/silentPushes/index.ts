import { registerTaskAsync } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { reviveService, waitForServiceEnd } from '@/platform/keepAlive';
import type { SilentPushes } from './contract';

let isTaskOpen = false;

/**
 * Scripts that were loaded for a push are unloaded when the last task of a push ends, even if the keep-alive service still
 * needs them. So one task stays open as long as the service runs.
 */
const keepScriptsLoaded = async () => {
  if (isTaskOpen) return;
  isTaskOpen = true;
  await waitForServiceEnd();
  isTaskOpen = false;
};

export const silentPushes: SilentPushes = {
  async register(taskName, loadWork) {
    // Define the task synchronously: when a push starts the app, Android looks for it as soon as the scripts are loaded.
    defineTask(taskName, async ({ data }) => {
      await reviveService();
      await (await loadWork()).handlePush(data);
      await keepScriptsLoaded();
    });
    await registerTaskAsync(taskName);
  },
};
