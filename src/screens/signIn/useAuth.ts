import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { fetchLoginInitializationInfo, fetchProviderMessagesAsyncAction } from '@/rdx/app/actions';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn, selectRefreshToken } from '@/rdx/session/selectors';
import { setAuthStateAction } from '@/rdx/transientSession/slice';
import { logoutAllOtherSessionsDuringWarmup } from '@/rdx/webappGateway/slice';
import { selectGateState } from './selectGateState';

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
