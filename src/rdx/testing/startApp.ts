/*
 * Connects a store and a real API client that need each other: the epics receive the client as a
 * dependency, and the client receives the finished store through `init`. Most other services are
 * created anew for each call, while `config` and `flagsService` are shared instances.
 */
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { AppApiClient } from '@/api/AppApiClient';
import type { AppInitRecord } from '@/api/pipeline/AppInitRecord';
import { createCredentialsSessionEpicDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { flagsService } from '@/foundation/flags';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { NavigationService } from '@/services/navigation/NavigationService';
import { TaskService } from '@/services/tasks/TaskService';
import { startStore } from './startStore';

interface Setup {
  services?: Partial<AppServices>;
  appDeveloperSettings?: AppInitRecord['appDeveloperSettings'];
  /**
   * Slices to start with, as if they were left from an earlier run.
   */
  saved?: Partial<RootState>;
}

/** Starts the store with this epic and the real API client, which connects to this base URL. */
export const startApp = (
  apiBaseUrl: string,
  epic: AppEpic,
  { services, appDeveloperSettings = developerSettings, saved }: Setup = {},
) => {
  const apiClient = new AppApiClient({ apiBaseUrl });
  const appLog = new AppLogService();
  const navigation = new NavigationService();
  // `services` may replace the defaults above it, but not the client or the session dependencies,
  // which come after it and must share one client.
  const store = startStore(
    epic,
    {
      config,
      appLog,
      navigation,
      analytics: new AnalyticsService(),
      featureFlags: flagsService,
      taskService: new TaskService(),
      ...services,
      apiClient,
      sessionDependencies: createCredentialsSessionEpicDependencies(apiClient),
    },
    saved,
  );
  // Has to follow `startStore`, which already runs the epics, so an epic must not rely on the
  // initialised client while it is being set up.
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings });
  return { ...store, appLog, apiClient, navigation };
};
