import type { CookingTimeFeedback } from '@/api/contract/records/order';
import { isHttpClientResponseError } from '@/api/http/errors';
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
import { selectStandardRequestParams } from '@/rdx/standardRequest/selectors';
import { selectAppState } from '@/rdx/system/slice';

/** A copy as it would arrive at the platform; null for what has no such form. */
export const cleanObject = (value: unknown) => {
  try {
    return JSON.parse(JSON.stringify(value));
  } catch {
    return null;
  }
};

/** An error as the platform's developers want to read it. */
export const describeApiError = (error: unknown, note = '', additionalData: object = {}) => {
  const isApiError = isHttpClientResponseError(error);
  const { message, stack } = error instanceof Error ? error : new Error(String(error));
  return {
    note,
    errorMessage: message,
    additionalData: JSON.stringify(additionalData),
    isApiError: String(isApiError),
    stack: stack ?? '',
    metadata: isApiError ? (JSON.stringify(error.response, null, 2) ?? '') : '',
    app_timestamp_ms: String(Date.now()),
    app_timestamp_ms_fixed: TarvAdjustedDate.isAdjusted() ? String(TarvAdjustedDate.now()) : null,
  };
};

const NONE = 'n/a';

export const getOrderCookingTimeOverlayLogData = (data?: CookingTimeFeedback | null) => ({
  cookingTimeFeedbackType: data ? (data.order_preparation_discrepancy_seconds < 0 ? 'early' : 'late') : NONE,
  orderPreparationDiscrepancySeconds: data ? String(data.order_preparation_discrepancy_seconds) : NONE,
  doShowEarlyCookingTimeFeedbackOverlay: data ? String(data.do_show_early_cooking_time_feedback_overlay) : NONE,
  doShowLateCookingTimeFeedbackOverlay: data ? String(data.do_show_late_cooking_time_feedback_overlay) : NONE,
});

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

/** What the platform learns of the app, the device and the account with every record. */
export const getMetadata = (state: RootState) => {
  if (selectIsSingleProviderMode(state)) return { ...getProviderFields(state), ...getCommonFields(state) };
  if (selectIsDarkKitchenMode(state)) return { ...getGroupFields(state), ...getCommonFields(state) };
  return getCommonFields(state);
};
