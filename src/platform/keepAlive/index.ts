import { AppRegistry, AppState, NativeModules } from 'react-native';
import { keyValueStore } from '@/platform/keyValueStore';
import type { KeepAlive } from './contract';

/** The app's own service: scripts/android/KeepAliveService.java, which knows the name of the task. */
interface KeepAliveModule {
  start(): boolean;
  stop(): boolean;
}

const service: KeepAliveModule = NativeModules.KeepAlive;
const TASK = 'ProviderAppForegroundService';

const FAREWELL_IN_MS = 5000;

/** Stored while the service is meant to run. Neither its start nor its end waits for that, or fails with it. */
const MARK = 'keepAliveService';

/** Each ends a task that lasts as long as the service. */
let endings: (() => void)[] = [];

const untilStopped = () => new Promise<void>((resolve) => endings.push(resolve));

/** Ends with the service, or at once when it isn't meant to run. */
export const lastAsLongAsService = async () => {
  if (await keyValueStore.getItem(MARK)) await untilStopped();
};

export const keepAlive: KeepAlive = {
  async start() {
    service.start();
    keyValueStore.setItem(MARK, 'on');
    // Behind another app Android may refuse the notice, and a service without one lasts a minute.
    return AppState.currentState === 'active';
  },
  async stop() {
    // Not at once: whoever closes the app has its last words to send, and timers to wait with.
    const ended = endings;
    endings = [];
    setTimeout(() => {
      for (const end of ended) end();
    }, FAREWELL_IN_MS);
    service.stop();
    keyValueStore.removeItem(MARK);
  },
  registerTask(work, startAgain) {
    AppRegistry.registerHeadlessTask(TASK, () => () => {
      work();
      return untilStopped();
    });
    // In front of staff the app needs no task, and their session starts the service.
    if (AppState.currentState === 'active') return;
    keyValueStore.getItem(MARK).then((mark) => {
      if (mark) startAgain();
    });
  },
};
