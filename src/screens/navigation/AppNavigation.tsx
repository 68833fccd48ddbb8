import { DefaultTheme, NavigationContainer, type Theme } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { memo, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import type { RootState } from '@/rdx/allReducers';
import { RootNavigation } from '@/rdx/navigation/routes';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { selectIsLoggingIn } from '@/rdx/transientSession/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { LateModule } from '@/screens/generic/LateModule';
import { LateScreen } from '@/screens/generic/LateScreen';
import { defaultNativeStackScreenOptions, NativeStackScreenPresentation } from '@/screens/generic/stackOptions';
import { Auth } from '@/screens/signIn/Auth';
import { Colors } from '@/uikit/tokens/Colors';

/** The sign-in screens do without drawers, gestures and all that staff see later, so that they are there quickly. */
const signedInPart = new LateModule(() => import('./RightDrawerScreen'));

const SignedInScreen = () => (
  <LateScreen part={signedInPart}>{({ RightDrawerScreen }) => <RightDrawerScreen />}</LateScreen>
);

const { Navigator, Screen } = createNativeStackNavigator();
const { AuthStack, DrawerStack } = RootNavigation.Routes;

const screenOptions = { ...defaultNativeStackScreenOptions, presentation: NativeStackScreenPresentation.modal };
const theme: Theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.layer.floor1 } };
/** The page keeps its own title: staff need no route names. */
const documentTitle = { enabled: false };

const useTreeRecords = () => {
  const { navigation, appLog } = useAppServices();
  useMount(() => {
    navigation.setIsMounted(true);
    appLog.appNavigationRender(navigation.getDebugMetadata());
    return () => {
      navigation.setIsMounted(false);
      appLog.appNavigationRenderCleanup(navigation.getDebugMetadata());
    };
  });
};

const selectIsSignInDue = (state: RootState) => selectIsLoggingIn(state) || selectIsUserLoggedIn(state);

/** Fetches the signed-in screens while the platform still thinks about the sign-in. */
const useSignedInPartInTime = () => {
  const isSignInDue = useSelector(selectIsSignInDue);
  useEffect(() => {
    if (isSignInDue) signedInPart.load();
  }, [isSignInDue]);
};

/** All screens: those of the sign-in, and those behind it. Stays for the whole run. */
export const AppNavigation = memo(function AppNavigation() {
  const { navigation } = useAppServices();
  useTreeRecords();
  useSignedInPartInTime();
  return (
    <NavigationContainer ref={navigation.setInstance} theme={theme} documentTitle={documentTitle}>
      <Navigator initialRouteName={AuthStack} screenOptions={screenOptions}>
        <Screen name={AuthStack} component={Auth} />
        <Screen name={DrawerStack} component={SignedInScreen} />
      </Navigator>
    </NavigationContainer>
  );
});
