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
import { selectAuthRequestState, selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { AuthState } from '@/rdx/session/types';
import { selectCurrentAuthState } from '@/rdx/transientSession/slice';

/** All that the order screens need is there, or orders come in without it. */
const selectCanShowOrders = (state: RootState) =>
  state.order.isPolling ||
  (Boolean(selectProviderInfo(state)) &&
    !selectIsProviderInfoLoading(state) &&
    selectAuthRequestState(state) === 'success' &&
    selectIsFeatureFlagsAuthSynced(state));

const selectIsAskingForProvider = (state: RootState) =>
  selectIsProviderProfileLoading(state) || selectIsProviderInfoLoading(state);

/** Whose orders to show could not be found out: a request failed, or the infos came and name no provider. */
const selectIsProviderUnknown = (state: RootState) =>
  selectProviderInfoError(state) ||
  selectIsProviderProfileFailed(state) ||
  (selectIsProviderInfoAvailable(state) && !selectProviderInfo(state));

/** Where the sign-in gate stands next. It depends on where it stood: an old failure says nothing of a new session. */
export const selectGateState = (state: RootState): AuthState => {
  if (!selectIsUserLoggedIn(state)) return 'unauthorized';
  if (selectCanShowOrders(state)) return 'ready';
  const current = selectCurrentAuthState(state);
  if (current !== 'authorized' && current !== 'failed') return 'authorized';
  // While the provider is asked for again, the error stays, so that the screen doesn't flicker.
  if (selectIsAskingForProvider(state)) return current;
  return selectIsProviderUnknown(state) ? 'failed' : 'authorized';
};
