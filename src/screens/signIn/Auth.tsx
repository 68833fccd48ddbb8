/*
 * Decides what is shown before the orders. `useAuth` supplies a single state, and `Auth` maps it
 * to the login stack, to an error with a restart button, or to a spinner that appears late. On
 * "ready" an effect replaces the gate's own route, so `Auth` has to be mounted in a stack
 * navigator that also knows the drawer route. The login stack is nested inside the gate and
 * disappears with it as soon as the state changes.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthNavigation, HomeStackNavigation, LeftDrawerNavigation, RootNavigation } from '@/rdx/navigation/routes';
import type { PinStepProps } from '@/screens/accountRecovery/AccountRecoveryPinVerification';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { LazyModule } from '@/screens/generic/LazyModule';
import { LazyScreen } from '@/screens/generic/LazyScreen';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { useHasElapsed } from '@/screens/generic/useTimeout';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { Login } from './Login';
import { useAuth } from './useAuth';

const { Navigator, Screen } = createNativeStackNavigator();
const { Routes } = AuthNavigation;

/** Loaded separately, because few staff ever need the account recovery. */
const recovery = new LazyModule(() => import('@/screens/accountRecovery/steps'));

/**
 * The wrappers are defined once at module level, because a navigator that gets a new component
 * function on each render unmounts the screen and loses its state.
 */
const EntryPoint = () => (
  <LazyScreen source={recovery}>{({ AccountRecoveryEntryPoint }) => <AccountRecoveryEntryPoint />}</LazyScreen>
);
/**
 * The only recovery step here that takes props: the navigator gives them to this wrapper, which
 * has to pass them on.
 */
const PinVerification = (props: PinStepProps) => (
  <LazyScreen source={recovery}>
    {({ AccountRecoveryPinVerification }) => <AccountRecoveryPinVerification {...props} />}
  </LazyScreen>
);
const CreatePassword = () => (
  <LazyScreen source={recovery}>{({ AccountRecoveryCreatePassword }) => <AccountRecoveryCreatePassword />}</LazyScreen>
);

/** The screens for those who are not signed in. */
const AuthLayout = () => {
  const { top, right, bottom, left } = useSafeAreaInsets();
  // The insets are padding of the same view that carries the background, so the colour reaches the
  // edges of the display while the screens stay clear of notches and system bars.
  const padding = { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left };
  return (
    <View style={[styles.screen, padding]}>
      <StatusBar barStyle="dark-content" backgroundColor={Colors.layer.floor2} />
      <Navigator initialRouteName={Routes.AuthLogin} screenOptions={defaultNativeStackScreenOptions}>
        <Screen name={Routes.AuthLogin} component={Login} />
        <Screen name={Routes.AuthAccountRecoveryEntryPoint} component={EntryPoint} />
        <Screen name={Routes.AuthAccountRecoveryPinVerification} component={PinVerification} />
        <Screen name={Routes.AuthAccountRecoveryCreatePassword} component={CreatePassword} />
      </Navigator>
    </View>
  );
};

/**
 * Auth.test.tsx advances its clock by the same 2000 ms, so a longer delay here needs a change
 * there.
 */
const SPINNER_DELAY_IN_MS = 2000;

/** Shows a spinner only if the wait is long. */
const LateSpinner = () => (
  <CenteringContainer>{useHasElapsed(SPINNER_DELAY_IN_MS) && <Spinner size={48} />}</CenteringContainer>
);

/** Replaces the gate in the stack, so that staff cannot navigate back to it. */
const goToOrders = StackActions.replace(RootNavigation.Routes.DrawerStack, {
  screen: LeftDrawerNavigation.Routes.HomeStack,
  params: { screen: HomeStackNavigation.Routes.OrderManagementStack },
});

/** The sign-in gate, shown after each start and each logout. It leads to the sign-in screens, or on to the orders. */
export const Auth = () => {
  const gateState = useAuth();
  const navigation = useNavigation();
  // Navigating changes the state of another component, which must not happen during a render,
  // hence the effect. It runs again only if the state or the navigation object changes.
  useEffect(() => {
    if (gateState === 'ready') navigation.dispatch(goToOrders);
  }, [gateState, navigation]);

  // Checked first, so the login is shown as soon as there is no session.
  if (gateState === 'unauthorized') return <AuthLayout />;
  // Covers waiting as well as "ready": between the render with "ready" and the replacement of the
  // route, the gate shows an empty container, or the spinner if the delay has passed.
  if (gateState !== 'failed') return <LateSpinner />;
  return (
    <CenteringContainer>
      <ErrorWithRestartButton type="error" intlIdTitle={$tk.errors.ProviderInfo.fetching} />
    </CenteringContainer>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.layer.floor1 },
});
