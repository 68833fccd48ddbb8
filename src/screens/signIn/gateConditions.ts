import type { RootState } from '@/rdx/allReducers';
import { selectIsFeatureFlagsAuthSynced } from '@/rdx/app/selectors';
import {
  selectIsProviderInfoAvailable,
  selectIsProviderInfoLoading,
  selectIsProviderProfileFailed,
  selectIsProviderProfileLoading,
  selectProviderInfo,
  selectProviderInfoError,
} from '@/rdx/provider/selectors';
import { selectAuthRequestState } from '@/rdx/session/selectors';

/** The infos came, and name no provider. */
const selectIsProviderMissing = (state: RootState) =>
  selectIsProviderInfoAvailable(state) && !selectProviderInfo(state);

const selectIsAskingForProvider = (state: RootState) =>
  selectIsProviderProfileLoading(state) || selectIsProviderInfoLoading(state);

/** Whose orders to show could not be found out. What an earlier attempt left does not count while the next one runs. */
export const selectIsProviderUnknown = (state: RootState) =>
  !selectIsAskingForProvider(state) &&
  (selectProviderInfoError(state) || selectIsProviderProfileFailed(state) || selectIsProviderMissing(state));

/** All that the order screens need is there. */
export const selectCanShowOrders = (state: RootState) =>
  Boolean(selectProviderInfo(state)) &&
  !selectIsProviderInfoLoading(state) &&
  selectAuthRequestState(state) === 'success' &&
  selectIsFeatureFlagsAuthSynced(state);
