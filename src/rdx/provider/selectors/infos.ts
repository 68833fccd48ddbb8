import { createSelector } from '@reduxjs/toolkit';
import type { InactiveChangeReason } from '@/api/contract/records/provider';
import type { RootState } from '@/rdx/allReducers';

/** Without an id, or with 0, selectors return no provider. */
export type ProviderId = number | null | undefined;

const selectInfos = ({ provider }: RootState) => provider.providerInfos.data;

export const selectIsProviderInfoAvailable = (state: RootState) => selectInfos(state) !== null;

/** After a restart, these are the ids that the session has saved, until the platform has sent the providers. */
export const selectProviderIds = (state: RootState) =>
  selectInfos(state)?.provider_ids ?? state.session.generic.providerIds;
export const selectProviderIdsWhenLoggedIn = selectProviderIds;

/** In ascending order of their ids. */
export const selectProviderInfos = createSelector([selectInfos], (infos) => Object.values(infos?.provider_info ?? {}));

/** The main provider of the account. */
export const selectFirstProviderId = (state: RootState) => selectProviderIds(state)?.[0];
export const selectFirstProviderIdWhenLoggedIn = selectFirstProviderId;

export const selectMinProviderId = (state: RootState) => {
  const ids = selectProviderIds(state);
  return ids?.length ? Math.min(...ids) : undefined;
};

export const selectIsSingleProviderMode = (state: RootState) => selectProviderIds(state)?.length === 1;

/** True for group accounts, which have several providers. */
export const selectIsDarkKitchenMode = (state: RootState) => (selectProviderIds(state)?.length ?? 0) > 1;

export const selectProviderInfoByProviderId = (state: RootState, id: ProviderId) =>
  id ? selectInfos(state)?.provider_info[id] : undefined;

export const selectProviderInfo = (state: RootState) =>
  selectProviderInfoByProviderId(state, selectFirstProviderId(state));

export const selectDarkKitchenName = (state: RootState) => selectInfos(state)?.dark_kitchen_name;
export const selectDarkKitchenId = (state: RootState) => selectInfos(state)?.dark_kitchen_id;
export const selectProviderAppUsageMode = (state: RootState) => selectInfos(state)?.provider_app_usage_mode;

export const selectProviderNameByProviderId = (state: RootState, id: ProviderId) =>
  selectProviderInfoByProviderId(state, id)?.provider_name?.value;

/** The name of the group or of the only provider. */
export const selectEntityName = (state: RootState) => {
  if (selectIsDarkKitchenMode(state)) return selectDarkKitchenName(state);
  return selectIsSingleProviderMode(state) ? selectProviderInfos(state)[0]?.provider_name?.value : undefined;
};

export const selectIsProviderImageUploaded = (state: RootState, id: ProviderId) =>
  selectProviderInfoByProviderId(state, id)?.is_image_uploaded ?? false;

export const selectScheduleByProviderId = (state: RootState, id: ProviderId) =>
  selectProviderInfoByProviderId(state, id)?.schedule;

export const selectProviderStatusSchedulingTimeValuesByProviderId = (state: RootState, id: ProviderId) =>
  id ? selectProviderInfoByProviderId(state, id)?.provider_status_scheduling_time_values : null;

export const selectIsProviderInfoLoading = ({ provider }: RootState) =>
  provider.providerInfos.requestState === 'waiting';

export const selectProviderInfoError = ({ provider }: RootState) => Boolean(provider.providerInfos.error);

export const selectIsProviderProfileLoading = ({ provider }: RootState) => provider.profile.requestState === 'waiting';

export const selectIsProviderProfileFetched = ({ provider }: RootState) => provider.profile.requestState === 'success';

export const selectIsProviderProfileFailed = ({ provider }: RootState) => provider.profile.error !== null;

export const selectProviderProfileSettingState = ({ provider }: RootState) => provider.providerProfileSettingState;

export const selectProfileLocale = ({ provider }: RootState) => provider.profile.data.locale;

/** Stored in the session, because after a restart the polls may start before the profile has been fetched. */
export const selectProfileCityId = ({ session }: RootState) => session.generic.cityId;

/** The platform uses the city to find the right database. 0 until it is known. */
export const selectShardingKeyId = (state: RootState) => selectProfileCityId(state) || 0;

export const selectShardingKey = (state: RootState) => {
  const id = selectShardingKeyId(state);
  return id ? String(id) : '';
};

const none: InactiveChangeReason[] = [];

const selectReasons = ({ provider }: RootState) => provider.providerInactiveReasons.data;

export const selectMainInactiveReasonsForProviders = (state: RootState) =>
  selectReasons(state)?.main_inactive_change_reasons ?? none;

export const selectLongTermInactiveReasonsForProviders = (state: RootState) =>
  selectReasons(state)?.long_term_inactive_change_reasons ?? none;

export const selectLeavingTarvReasonsForProviders = (state: RootState) =>
  selectReasons(state)?.leaving_tarv_reasons ?? none;
