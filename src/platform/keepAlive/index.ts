import { AppRegistry, AppState, NativeModules } from 'react-native';
import { keyValueStore } from '@/platform/keyValueStore';
import type { KeepAlive } from './contract';

/** The app's own service, scripts/android/KeepAliveService.java. It starts the task by its name. */
interface KeepAliveModule {
  /** Returns false if Android refuses to start the service. The task then runs without it, until Android pauses the app. */
  start(): boolean;
  stop(): boolean;
}

const service: KeepAliveModule = NativeModules.KeepAlive;
const TASK = 'ProviderAppForegroundService';

const TASK_END_DELAY_MS = 5000;

/** Key that is stored while the service should be running. `start` and `stop` don't wait for the storage. */
const MARK = 'keepAliveService';

/** Functions that end the tasks, which run as long as the service. */
let endings: (() => void)[] = [];

const untilStopped = () => new Promise<void>((resolve) => endings.push(resolve));

let startWork = (_isAfterNativeError: boolean) => {};

// Registered here, so that the task and with it the timers also run if the rest of the app can't be loaded.
AppRegistry.registerHeadlessTask(TASK, () => ({ isAfterNativeError }) => {
  startWork(isAfterNativeError);
  return untilStopped();
});

/** Call this after a push. It starts the service again, or at least its task, if Android has ended them to save power. */
export const reviveService = async () => {
  if (await keyValueStore.getItem(MARK)) service.start();
};

/** Resolves when the service stops, or at once when it shouldn't be running. */
export const waitForServiceEnd = async () => {
  if (await keyValueStore.getItem(MARK)) await untilStopped();
};

export const keepAlive: KeepAlive = {
  async start() {
    const hasStarted = service.start();
    keyValueStore.setItem(MARK, 'on');
    // In the background, Android may refuse the notification, and ends a service without one after a minute.
    return hasStarted && AppState.currentState === 'active';
  },
  async stop() {
    // The tasks end later: without one, timers stop in the background, and an app that is closing still has requests to send.
    const ended = endings;
    endings = [];
    setTimeout(() => {
      for (const end of ended) end();
    }, TASK_END_DELAY_MS);
    service.stop();
    keyValueStore.removeItem(MARK);
  },
  leaveTimer: async () => {},
  registerTask: (work) => {
    startWork = work;
  },
};
