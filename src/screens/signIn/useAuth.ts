import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import type { RootState } from '@/rdx/allReducers';
import { fetchLoginInitializationInfo, fetchProviderMessagesAsyncAction } from '@/rdx/app/actions';
import { selectIsFeatureFlagsAuthSynced } from '@/rdx/app/selectors';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import {
  selectIsProviderInfoAvailable,
  selectIsProviderInfoLoading,
  selectIsProviderProfileFailed,
  selectIsProviderProfileLoading,
  selectProviderInfo,
  selectProviderInfoError,
} from '@/rdx/provider/selectors';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { selectAuthRequestState, selectIsUserLoggedIn, selectRefreshToken } from '@/rdx/session/selectors';
import type { AuthState } from '@/rdx/session/types';
import { selectCurrentAuthState, setAuthStateAction } from '@/rdx/transientSession/slice';
import { logoutAllOtherSessionsDuringWarmup } from '@/rdx/webappGateway/slice';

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
const selectGateState = (state: RootState): AuthState => {
  if (!selectIsUserLoggedIn(state)) return 'unauthorized';
  if (selectCanShowOrders(state)) return 'ready';
  const current = selectCurrentAuthState(state);
  if (current !== 'authorized' && current !== 'failed') return 'authorized';
  // While the provider is asked for again, the error stays, so that the screen doesn't flicker.
  if (selectIsAskingForProvider(state)) return current;
  return selectIsProviderUnknown(state) ? 'failed' : 'authorized';
};

const TIME_FOR_LOGIN_IN_MS = 100;

/** Asks for what the gate needs, and tells where it stands. */
export const useAuth = () => {
  const dispatch = useDispatch();
  const isLoggedIn = useSelector(selectIsUserLoggedIn);
  const hasRefreshToken = Boolean(useSelector(selectRefreshToken));
  const gateState = useSelector(selectGateState);

  useMount(() => {
    const fetchInfo = () => void dispatch(fetchLoginInitializationInfo.request());
    if (hasRefreshToken) {
      dispatch(restoreSessionAsync.request());
      return fetchInfo();
    }
    // Whoever has to sign in sees the login first.
    const later = setTimeout(fetchInfo, TIME_FOR_LOGIN_IN_MS);
    return () => clearTimeout(later);
  });

  // Whenever the session comes, also when it was only away for a moment and everything else is there already.
  useEffect(() => {
    if (!isLoggedIn) return;
    // Brings the provider infos, the feature flags and the polling with it.
    dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
    dispatch(fetchProviderMessagesAsyncAction.request());
    dispatch(logoutAllOtherSessionsDuringWarmup());
  }, [dispatch, isLoggedIn]);

  useEffect(() => void dispatch(setAuthStateAction(gateState)), [dispatch, gateState]);

  return gateState;
};
