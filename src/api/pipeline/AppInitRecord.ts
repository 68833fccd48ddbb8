import type { Store } from '@reduxjs/toolkit';
import type { Config } from '@/config';
import type { RootState } from '@/rdx/allReducers';
import type { DeveloperSettingsService } from '@/services/developerSettings/DeveloperSettingsService';

export type AppStore = Pick<Store<RootState>, 'dispatch' | 'getState'>;

/** What the API client needs from the rest of the app, once there is a store. */
export interface AppInitRecord {
  appConfig: Pick<
    Config,
    | 'environmentBaseUrl'
    | 'accessTokenBlockingTimeoutBeforeExpiryInSeconds'
    | 'accessTokenRefreshTimeoutBeforeExpiryInSeconds'
  >;
  appStore: AppStore;
  appDeveloperSettings: Pick<DeveloperSettingsService, 'getStateInUse'>;
}
