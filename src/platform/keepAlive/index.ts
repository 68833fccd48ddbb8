import { requireNativeModule } from 'expo';
import { AppRegistry } from 'react-native';
import type { KeepAlive, KeepAliveNotice } from './contract';

/** The app's own Android module. */
interface ForegroundServiceModule {
  startService(service: KeepAliveNotice & { serviceType: string }): Promise<void>;
  stopService(): Promise<void>;
  runTask(task: { taskName: string; delay: number }): Promise<void>;
}

// Looked up at each call: builds without the module must load all the same.
const service = () => requireNativeModule<ForegroundServiceModule>('ForegroundService');

export const keepAlive: KeepAlive = {
  start: async (notice) => service().startService({ ...notice, serviceType: 'FOREGROUND_SERVICE_TYPE_SPECIAL_USE' }),
  stop: async () => service().stopService(),
  registerTask: (name, work) => AppRegistry.registerHeadlessTask(name, () => work),
  runTask: async (name) => service().runTask({ taskName: name, delay: 0 }),
};
