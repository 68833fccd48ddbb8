/*
 * Reads the account's profile and the progress of its requests from the provider slice, and
 * derives the sharding key from the city id, once as a number and once as text.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectIsProviderProfileLoading = ({ provider }: RootState) => provider.profile.requestState === 'waiting';

export const selectIsProviderProfileFetched = ({ provider }: RootState) => provider.profile.requestState === 'success';

export const selectIsProviderProfileFailed = ({ provider }: RootState) => provider.profile.error !== null;

export const selectProviderProfileSettingState = ({ provider }: RootState) => provider.providerProfileSettingState;

export const selectProfileLocale = ({ provider }: RootState) => provider.profile.data.locale;

export const selectProfileCityId = ({ provider }: RootState) => provider.profile.data.city_id;

/** The city decides which of the platform's databases answers; 0 until it is known. */
export const selectShardingKeyId = (state: RootState) => selectProfileCityId(state) || 0;

export const selectShardingKey = (state: RootState) => {
  // City 5 gives '5'. An unknown city gives an empty text and not '0', which would look like a
  // real key.
  const id = selectShardingKeyId(state);
  return id ? String(id) : '';
};
