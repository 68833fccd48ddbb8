import { initAppLogService } from '@/diagnostics/appLog/initAppLogService';
import { initBackgroundTaskStore } from '@/diagnostics/logCollection/backgroundTaskStore';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { initDeveloperSettings } from '@/services/developerSettings/initDeveloperSettings';
import { handleJSError } from '@/services/exitApp/crashHandlers';
import { createAppServices } from './createAppServices';
import { type AppRecord, createAppStore } from './createAppStore';

const connectServices = async ({ store, dependencies }: AppRecord) => {
  const { apiClient, permissionsService, featureFlags, translations, analytics, config } = dependencies;
  const appDeveloperSettings = await initDeveloperSettings(store);
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings });
  initAppLogService(store, apiClient);
  featureFlags.initFlagsService(store, apiClient, () => selectShardingKeyId(store.getState()));
  await Promise.all([permissionsService.init(), translations.init(apiClient.translationsClient)]);
  analytics.init({ appStore: store, flagsService: featureFlags });
  initBackgroundTaskStore(store);
};

/** The store and its services, connected. Whatever fails there, the app shows itself afterwards. */
export const buildApp = async () => {
  const record = createAppStore(await createAppServices());
  await connectServices(record).catch((error) => handleJSError(error, true));
  return record;
};
