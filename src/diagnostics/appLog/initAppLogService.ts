import type { AppApiClient } from '@/api/AppApiClient';
import { type AppLogEntry, appLogTransport } from '@/foundation/logger';
import { pause } from '@/foundation/pause';
import type { RootState } from '@/rdx/allReducers';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { getMetadata } from './getMetadata';
import { mapToLogLevel } from './vocabulary';

/** The platform takes records only. */
const toRecord = (data: unknown) => (typeof data === 'object' && data !== null ? data : { value: data });

const toRequest = (entry: AppLogEntry) => ({
  entries: [{ ...entry, data: toRecord(entry.data), level: mapToLogLevel(entry.level) }],
});

/** Until then they would hold it up. */
const TIME_FOR_FIRST_SCREEN_IN_MS = 1000;

/** From here on the app log's records are uploaded. */
export const initAppLogService = (store: { getState(): RootState }, { deliveryProviderClient }: AppApiClient) => {
  const { appLog, appLogNoAuth } = deliveryProviderClient;
  const firstScreen = pause(TIME_FOR_FIRST_SCREEN_IN_MS);
  appLogTransport.init(
    {
      isEnabled: () => true,
      isUserLoggedIn: () => selectIsUserLoggedIn(store.getState()),
      getMetadata: () => getMetadata(store.getState()),
    },
    {
      logWithAuth: (entry) => firstScreen.then(() => appLog.log(toRequest(entry))),
      logNoAuth: (entry) => firstScreen.then(() => appLogNoAuth.logNoAuth(toRequest(entry))),
    },
  );
};
