import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { HomeStackNavigation, LeftDrawerNavigation, RootNavigation } from '@/rdx/navigation/routes';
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
  const gateState = useAuth();
  const navigation = useNavigation();
  useEffect(() => {
    if (gateState === 'ready') navigation.dispatch(goToOrders);
  }, [gateState, navigation]);

  if (gateState === 'unauthorized') return <AuthLayout />;
  if (gateState !== 'failed') return <LateSpinner />;
  return (
    <CenteringContainer>
      <ErrorWithRestartButton type="error" intlIdTitle={$tk.errors.ProviderInfo.fetching} />
    </CenteringContainer>
  );
};
