import type { AppApiClient } from '@/api/AppApiClient';
import { type AppLogEntry, appLogTransport } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { getMetadata } from './getMetadata';
import { mapToLogLevel } from './vocabulary';

/** The platform takes records only. */
const toRecord = (data: unknown) => (typeof data === 'object' && data !== null ? data : { value: data });

const toRequest = (entry: AppLogEntry) => ({
  entries: [{ ...entry, data: toRecord(entry.data), level: mapToLogLevel(entry.level) }],
});

/** From here on the app log's records are uploaded. */
export const initAppLogService = (store: { getState(): RootState }, { deliveryProviderClient }: AppApiClient) => {
  const { appLog, appLogNoAuth } = deliveryProviderClient;
  appLogTransport.init(
    {
      isEnabled: () => true,
      isUserLoggedIn: () => selectIsUserLoggedIn(store.getState()),
      getMetadata: () => getMetadata(store.getState()),
    },
    {
      logWithAuth: async (entry) => appLog.log(toRequest(entry)),
      logNoAuth: async (entry) => appLogNoAuth.logNoAuth(toRequest(entry)),
    },
  );
};
