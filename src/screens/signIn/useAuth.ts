import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { fetchProviderMessagesAsyncAction } from '@/rdx/app/actions';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { selectAuthRequestState, selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { AuthState } from '@/rdx/session/types';
import { setAuthStateAction } from '@/rdx/transientSession/actions';
import { selectCurrentAuthState } from '@/rdx/transientSession/selectors';
import { logoutAllOtherSessionsDuringWarmup } from '@/rdx/webappGateway/actions';
import { selectCanShowOrders, selectIsProviderUnknown } from './gateConditions';

const RETRY_INTERVAL_IN_MS = 30_000;

/** The profile brings the provider infos and the feature flags with it. */
const fetchProfile = () => getProviderProfileAsyncAction.request({ isAutomaticFetch: false });

/** What each state sets going when the gate comes to it. */
const useRequests = (authState: AuthState) => {
  const dispatch = useDispatch();
  useEffect(() => {
    if (authState === 'unset') dispatch(restoreSessionAsync.request());
    if (authState === 'authorized') {
      dispatch(fetchProfile());
      dispatch(fetchProviderMessagesAsyncAction.request());
      dispatch(logoutAllOtherSessionsDuringWarmup());
    }
    if (authState !== 'failed') return;
    // Nobody may be there to press the button, and orders come all the same.
    const retry = setInterval(() => dispatch(fetchProfile()), RETRY_INTERVAL_IN_MS);
    return () => clearInterval(retry);
  }, [dispatch, authState]);
};

/**
 * Moves the sign-in gate from state to state. The effects run in the order in which they stand here, and a later one
 * overrules an earlier one: what is seen on screen is where the last of them left the gate.
 */
export const useAuth = () => {
  const dispatch = useDispatch();
  const authState = useSelector(selectCurrentAuthState);
  const isLoggedIn = useSelector(selectIsUserLoggedIn);
  const requestState = useSelector(selectAuthRequestState);
  const isProviderUnknown = useSelector(selectIsProviderUnknown);
  const canShowOrders = useSelector(selectCanShowOrders);

  useMount(() => void dispatch(setAuthStateAction('unset')));
  useEffect(() => {
    if (!isLoggedIn) dispatch(setAuthStateAction('unauthorized'));
    else if (requestState === 'success') dispatch(setAuthStateAction('authorized'));
  }, [dispatch, isLoggedIn, requestState]);
  useRequests(authState);
  useEffect(() => {
    if (isProviderUnknown) dispatch(setAuthStateAction('failed'));
  }, [dispatch, isProviderUnknown]);
  useEffect(() => {
    if (canShowOrders) dispatch(setAuthStateAction('ready'));
  }, [dispatch, canShowOrders]);

  return authState;
};
