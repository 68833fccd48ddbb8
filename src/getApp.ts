import { AnalyticsService } from './analytics/AnalyticsService';
import { AppApiClient } from './api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from './api/session/createCredentialsSessionEpicDependencies';
import { config } from './config';
import { type AppRecord, createAppStore } from './createAppStore';
import { AppLogService } from './diagnostics/appLog/AppLogService';
import { initAppLogService } from './diagnostics/appLog/initAppLogService';
import { errorManager } from './diagnostics/errorManager';
import { initBackgroundTaskStore } from './diagnostics/logCollection/backgroundTaskStore';
import { refreshDeviceInfo } from './foundation/device/deviceInfo';
import { flagsService } from './foundation/flags';
import { translationsService } from './foundation/translations';
import { COARSE_LOCATION } from './platform/permissions/contract';
import { PrinterService } from './printing/PrinterService';
import { printerTable } from './printing/printerTable';
import { selectShardingKeyId } from './rdx/provider/selectors';
import type { AppServices } from './services/AppServices';
import { initDeveloperSettings } from './services/developerSettings/initDeveloperSettings';
import { handleJSError } from './services/exitApp/crashHandlers';
import { NavigationService } from './services/navigation/NavigationService';
import { PermissionsService } from './services/permissions/PermissionsService';
import {
  DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION,
  FULL_SCREEN_INTENT_PERMISSION,
  NOTIFICATIONS_PERMISSION,
  OVERLAY_PERMISSION,
  type PermissionsServiceOptions,
} from './services/permissions/types';
import { PushNotifications } from './services/pushNotifications/PushNotifications';
import { TaskService } from './services/tasks/TaskService';

const labels = $tk.screens.AppPermissions;

/**
 * The permissions to request. Those of the new notification flow are added at the next start after their flag was
 * switched on.
 */
const getPermissionOptions = (): PermissionsServiceOptions => {
  const isNewNotificationFlow =
    !config.isE2E && flagsService.getFlagValueFromInitCache('enable_new_notification_flow_permissions');
  return {
    requiredPermissions: [{ id: COARSE_LOCATION, intlId: labels.location }],
    notificationPermission: { id: NOTIFICATIONS_PERMISSION, intlId: labels.notifications },
    ...(!config.isE2E && {
      disableBatteryOptimizationPermission: {
        id: DISABLE_BATTERY_OPTIMIZATION_PSEUDO_PERMISSION,
        intlId: labels.disableBatteryOptimization,
      },
    }),
    ...(isNewNotificationFlow && {
      fullScreenIntentPermission: { id: FULL_SCREEN_INTENT_PERMISSION, intlId: labels.fullScreenIntent },
      overlayPermission: { id: OVERLAY_PERMISSION, intlId: labels.overlay },
    }),
  };
};

/** Creates the services. None of them starts working here. */
export const createAppServices = async (): Promise<AppServices> => {
  await refreshDeviceInfo();
  const apiClient = new AppApiClient(config);
  return {
    errorManager,
    apiClient,
    appLog: new AppLogService(),
    config,
    printerService: new PrinterService(printerTable),
    taskService: new TaskService(),
    navigation: new NavigationService(),
    sessionDependencies: createCredentialsSessionEpicDependencies(apiClient),
    permissionsService: new PermissionsService(getPermissionOptions(), PushNotifications),
    featureFlags: flagsService,
    translations: translationsService,
    analytics: new AnalyticsService(),
  };
};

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

/** Creates the store and connects the services to it. If connecting fails, the app is shown all the same. */
export const buildApp = async () => {
  const record = createAppStore(await createAppServices());
  await connectServices(record).catch((error) => handleJSError(error, true));
  return record;
};

let building: Promise<AppRecord> | undefined;
let built: AppRecord | undefined;

const build = async () => {
  built = await buildApp();
  return built;
};

/** Creates the app only once per process, so that the root component can be mounted again at any time. */
export const getApp = () => {
  building ??= build();
  return building;
};

export const isAppBuilt = () => Boolean(building);

/** Undefined until everything is ready to be used. */
export const getBuiltApp = () => built;
