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

/** Either all data for the order screens is there, or the polling has started without it. */
const selectCanShowOrders = (state: RootState) =>
  state.order.isPolling ||
  (Boolean(selectProviderInfo(state)) &&
    !selectIsProviderInfoLoading(state) &&
    selectAuthRequestState(state) === 'success' &&
    selectIsFeatureFlagsAuthSynced(state));

const selectIsRequestingProvider = (state: RootState) =>
  selectIsProviderProfileLoading(state) || selectIsProviderInfoLoading(state);

/** The app doesn't know whose orders to show: a request has failed, or the response contains no provider. */
const selectIsProviderUnknown = (state: RootState) =>
  selectProviderInfoError(state) ||
  selectIsProviderProfileFailed(state) ||
  (selectIsProviderInfoAvailable(state) && !selectProviderInfo(state));

/** The next state of the sign-in gate. It depends on the current one, because a new session must ignore earlier failures. */
const selectGateState = (state: RootState): AuthState => {
  if (!selectIsUserLoggedIn(state)) return 'unauthorized';
  if (selectCanShowOrders(state)) return 'ready';
  const current = selectCurrentAuthState(state);
  if (current !== 'authorized' && current !== 'failed') return 'authorized';
  // Keeps the error while the provider is requested again, so that the screen doesn't flicker.
  if (selectIsRequestingProvider(state)) return current;
  return selectIsProviderUnknown(state) ? 'failed' : 'authorized';
};

const TIME_FOR_LOGIN_IN_MS = 100;

/** Requests the data that the sign-in gate needs, and returns the state of the gate. */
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
    // Without a session the login screen comes first, so the request waits until it has been rendered.
    const later = setTimeout(fetchInfo, TIME_FOR_LOGIN_IN_MS);
    return () => clearTimeout(later);
  });

  // Runs for every new session, even if the last one was only lost for a moment and all other data is still there.
  useEffect(() => {
    if (!isLoggedIn) return;
    // The response triggers the requests for provider infos and feature flags, and then the polling.
    dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
    dispatch(fetchProviderMessagesAsyncAction.request());
    dispatch(logoutAllOtherSessionsDuringWarmup());
  }, [dispatch, isLoggedIn]);

  useEffect(() => void dispatch(setAuthStateAction(gateState)), [dispatch, gateState]);

  return gateState;
};
