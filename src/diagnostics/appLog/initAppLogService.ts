import type { AppApiClient } from '@/api/AppApiClient';
import { type AppLogEntry, appLogTransport } from '@/foundation/logger';
import { pause } from '@/foundation/pause';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { selectOtaUpdateVersion } from '@/rdx/appVersion/slice';
import {
  selectAvailabilityStates,
  selectDarkKitchenId,
  selectDarkKitchenName,
  selectFirstProviderId,
  selectIsDarkKitchenMode,
  selectIsSingleProviderMode,
  selectProfileCityId,
  selectProviderIdsWhenLoggedIn,
  selectProviderInfoByProviderId,
} from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { selectStandardRequestParams } from '@/rdx/standardRequest/selectors';
import { selectAppState } from '@/rdx/system/slice';
import { mapToLogLevel } from './vocabulary';

const getCommonFields = (state: RootState) => {
  const cityId = selectProfileCityId(state);
  return {
    ...selectStandardRequestParams(state),
    app_version: appInformation.buildNumber,
    city_id: Number.isInteger(cityId) ? String(cityId) : 'unknown',
    appState: selectAppState(state),
    codePushVersion: selectOtaUpdateVersion(state),
    is_app_warm: selectIsAppWarm(state),
  };
};

const getProviderFields = (state: RootState) => {
  const providerId = selectFirstProviderId(state);
  const info = providerId === undefined ? undefined : selectProviderInfoByProviderId(state, providerId);
  const availabilityState = providerId === undefined ? undefined : selectAvailabilityStates(state)[providerId];
  return {
    ...(info && {
      provider_id: info.provider_id,
      vendor_id: info.vendor_id,
      delivery_order_shard_id: info.delivery_order_shard_id,
      phone: info.phone,
    }),
    restrict_order_delaying: info ? String(info.restrict_order_delaying) : '',
    provider_availability_state: availabilityState ?? 'unknown',
    provider_name: info?.provider_name.value,
  };
};

const getGroupFields = (state: RootState) => ({
  dark_kitchen_id: selectDarkKitchenId(state),
  provider_ids: JSON.stringify(selectProviderIdsWhenLoggedIn(state)),
  availability_states: JSON.stringify(selectAvailabilityStates(state)),
  dark_kitchen_name: selectDarkKitchenName(state),
});

/** Facts about the app, the device and the account, which are sent with every record. */
export const getMetadata = (state: RootState) => {
  if (selectIsSingleProviderMode(state)) return { ...getProviderFields(state), ...getCommonFields(state) };
  if (selectIsDarkKitchenMode(state)) return { ...getGroupFields(state), ...getCommonFields(state) };
  return getCommonFields(state);
};

/** The platform accepts only objects. */
const toRecord = (data: unknown) => (typeof data === 'object' && data !== null ? data : { value: data });

const toRequest = (entry: AppLogEntry) => ({
  entries: [{ ...entry, data: toRecord(entry.data), level: mapToLogLevel(entry.level) }],
});

/** Uploads wait this long, because they would delay the first screen. */
const UPLOAD_DELAY_MS = 1000;

/** Starts the upload of the app log's records. */
export const initAppLogService = (store: { getState(): RootState }, { deliveryProviderClient }: AppApiClient) => {
  const { appLog, appLogNoAuth } = deliveryProviderClient;
  const firstScreen = pause(UPLOAD_DELAY_MS);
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
