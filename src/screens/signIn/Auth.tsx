import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { fetchLoginInitializationInfo } from '@/rdx/app/actions';
import { HomeStackNavigation, LeftDrawerNavigation, RootNavigation } from '@/rdx/navigation/routes';
import { selectCurrentAuthState } from '@/rdx/transientSession/selectors';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { AuthLayout } from './AuthLayout';
import { LateSpinner } from './LateSpinner';
import { useAuth } from './useAuth';

/** The gate takes itself out of the stack, so that no way leads back to it. */
const goToOrders = StackActions.replace(RootNavigation.Routes.DrawerStack, {
  screen: LeftDrawerNavigation.Routes.HomeStack,
  params: { screen: HomeStackNavigation.Routes.OrderManagementStack },
});

/** The gate that everybody passes after a start and after a logout: to the sign-in screens, or on to the orders. */
export const Auth = () => {
  const authState = useAuth();
  const store = useStore<RootState>();
  const navigation = useNavigation();

  useEffect(() => {
    // A gate that has only just come may still see the state in which the last one left.
    const isReady = authState === 'ready' && selectCurrentAuthState(store.getState()) === 'ready';
    if (isReady) navigation.dispatch(goToOrders);
    if (authState === 'unset') store.dispatch(fetchLoginInitializationInfo.request());
  }, [authState, navigation, store]);

  if (authState === 'unauthorized') return <AuthLayout />;
  if (authState === 'authorized') return <LateSpinner />;
  if (authState !== 'failed') return null;
  return (
    <CenteringContainer>
      <ErrorWithRestartButton type="error" intlIdTitle={$tk.errors.ProviderInfo.fetching} />
    </CenteringContainer>
  );
};
