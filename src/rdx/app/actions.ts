import { createAction } from '@reduxjs/toolkit';
import type { ProviderMessages } from '@/api/contract/records/notifications';
import type { AppVersionVerdict, InitializationInfo } from '@/api/contract/records/start';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';

export const fetchAppVersionDataAsyncAction = createAsyncAction<void, AppVersionVerdict>('@app/FETCH_APP_VERSION_DATA');

export const fetchLoginInitializationInfo = createAsyncAction<void, InitializationInfo>(
  '@app/FETCH_LOGIN_INITIALIZATION_INFO',
);

/** The payload of the request is the current time in milliseconds. */
export const warmUpProviderAppAsyncAction = createAsyncAction<number, { isAppInstalledFromPlayMarket: boolean }>(
  '@app/WARM_UP_PROVIDER_APP',
);

export const fetchProviderMessagesAsyncAction = createAsyncAction<void, ProviderMessages>(
  '@app/FETCH_PROVIDER_MESSAGES',
);

export const setProviderMessageDeliveredAsyncAction = createAsyncAction<{ messageId: number }, unknown>(
  '@app/SET_PROVIDER_MESSAGE_DELIVERED',
);

export const closeProviderMessageModalAction = createAction('@app/CLOSE_PROVIDER_MESSAGE_MODAL');
export const closeUpdateReminderAction = createAction('@app/CLOSE_UPDATE_REMINDER');
export const closePermissionsReminderAction = createAction('@app/CLOSE_PERMISSIONS_REMINDER');

export const fetchFeatureFlagsNoAuthAsyncAction = createAsyncAction('@provider/FETCH_FEATURE_FLAGS');
export const fetchFeatureFlagsAuthAsyncAction = createAsyncAction('@provider/FETCH_FEATURE_FLAGS_AUTH');
