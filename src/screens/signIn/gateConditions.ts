import type { RootState } from '@/rdx/allReducers';
import { selectIsFeatureFlagsAuthSynced } from '@/rdx/app/selectors';
import {
  selectIsProviderInfoAvailable,
  selectIsProviderInfoLoading,
  selectIsProviderProfileFailed,
  selectProviderInfo,
  selectProviderInfoError,
} from '@/rdx/provider/selectors';
import { selectAuthRequestState } from '@/rdx/session/selectors';

/** The infos came, and name no provider. */
const selectIsProviderMissing = (state: RootState) =>
  selectIsProviderInfoAvailable(state) && !selectIsProviderInfoLoading(state) && !selectProviderInfo(state);

/** Whose orders to show cannot be told. */
export const selectIsProviderUnknown = (state: RootState) =>
  selectProviderInfoError(state) || selectIsProviderProfileFailed(state) || selectIsProviderMissing(state);

/** All that the order screens need is there. */
export const selectCanShowOrders = (state: RootState) =>
  Boolean(selectProviderInfo(state)) &&
  !selectIsProviderInfoLoading(state) &&
  selectAuthRequestState(state) === 'success' &&
  selectIsFeatureFlagsAuthSynced(state);
