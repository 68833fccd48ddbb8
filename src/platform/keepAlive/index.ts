import { AppRegistry, AppState, NativeModules } from 'react-native';
import type { BackgroundTaskOptions } from 'react-native-background-actions';
import { keyValueStore } from '@/platform/keyValueStore';
import type { KeepAlive } from './contract';

/**
 * The native side of react-native-background-actions. Its JavaScript adds a number to the name of each task, which nobody
 * would know once Android has brought the app back.
 */
interface BackgroundActionsModule {
  start(options: BackgroundTaskOptions): Promise<void>;
  stop(): Promise<void>;
}

const service: BackgroundActionsModule = NativeModules.RNBackgroundActions;

const FAREWELL_IN_MS = 5000;

/** Stored while the service is meant to run. Neither its start nor its end waits for that, or fails with it. */
const MARK = 'keepAliveService';

let endTask = () => {};

export const keepAlive: KeepAlive = {
  // The library's notice has an id and a channel of its own, which is silent.
  async start({ title, message, icon }, taskName) {
    await service.start({
      taskName,
      taskTitle: title,
      taskDesc: message,
      taskIcon: { name: icon.replace('@drawable/', ''), type: 'drawable' },
      foregroundServiceType: ['specialUse'],
    });
    keyValueStore.setItem(MARK, taskName);
  },
  async stop() {
    // Ends also a service that Android brought back, which the library doesn't know. Not at once: whoever closes the app
    // has its last words to send, and timers to wait with.
    setTimeout(endTask, FAREWELL_IN_MS);
    await service.stop();
    keyValueStore.removeItem(MARK);
  },
  registerTask(name, work, startAgain) {
    const runUntilStopped = () =>
      new Promise<void>((resolve) => {
        endTask();
        endTask = resolve;
        work();
      });
    AppRegistry.registerHeadlessTask(name, () => runUntilStopped);
    // In front of staff the app needs no task, and their session starts the service.
    if (AppState.currentState === 'active') return;
    keyValueStore.getItem(MARK).then((mark) => {
      if (mark) startAgain();
    });
  },
};
