import { initAppLogService } from '@/diagnostics/appLog/initAppLogService';
import { initBackgroundTaskStore } from '@/diagnostics/logCollection/backgroundTaskStore';
import { fileTransport } from '@/foundation/logger';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { initDeveloperSettings } from '@/services/developerSettings/initDeveloperSettings';
import { handleJSError } from '@/services/exitApp/crashHandlers';
import { registerLastWrite } from '@/services/exitApp/lastWrites';
import type { AppRecord } from './createAppStore';

const connectServices = async ({ store, dependencies, persistor }: AppRecord) => {
  const { apiClient, permissionsService, featureFlags, translations, analytics, config } = dependencies;
  registerLastWrite(() => persistor.flush());
  registerLastWrite(() => fileTransport.flush());
  const appDeveloperSettings = await initDeveloperSettings(store);
  await permissionsService.init();
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings });
  initAppLogService(store, apiClient);
  featureFlags.initFlagsService(store, apiClient, () => selectShardingKeyId(store.getState()));
  await translations.init(apiClient.translationsClient);
  analytics.init({ appStore: store, flagsService: featureFlags });
  initBackgroundTaskStore(store);
};

/** Connects the services with the restored store. Whatever fails, the app shows itself afterwards. */
export const initDeps = async (record: AppRecord) => {
  try {
    await connectServices(record);
  } catch (error) {
    await handleJSError(error, true);
  }
};
