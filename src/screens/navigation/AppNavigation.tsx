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
import { LazyModule } from '@/screens/generic/LazyModule';
import { LazyScreen } from '@/screens/generic/LazyScreen';
import { defaultNativeStackScreenOptions, NativeStackScreenPresentation } from '@/screens/generic/stackOptions';
import { Auth } from '@/screens/signIn/Auth';
import { Colors } from '@/uikit/tokens/Colors';

/** Loaded separately, so that the sign-in doesn't have to wait for drawers, gestures and the signed-in screens. */
const signedInScreens = new LazyModule(() => import('./RightDrawerScreen'));

const SignedInScreen = () => (
  <LazyScreen source={signedInScreens}>{({ RightDrawerScreen }) => <RightDrawerScreen />}</LazyScreen>
);

const { Navigator, Screen } = createNativeStackNavigator();
const { AuthStack, DrawerStack } = RootNavigation.Routes;

const screenOptions = { ...defaultNativeStackScreenOptions, presentation: NativeStackScreenPresentation.modal };
const theme: Theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.layer.floor1 } };
/** Otherwise the route names would be shown as the title of the page. */
const documentTitle = { enabled: false };

const useMountReports = () => {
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

const selectNeedsSignedInScreens = (state: RootState) => selectIsLoggingIn(state) || selectIsUserLoggedIn(state);

/** Loads the signed-in screens while the sign-in request is still pending. */
const usePreloadedSignedInScreens = () => {
  const isNeeded = useSelector(selectNeedsSignedInScreens);
  useEffect(() => {
    if (isNeeded) signedInScreens.load();
  }, [isNeeded]);
};

/** All screens: the sign-in, and those for signed-in staff. */
export const AppNavigation = memo(function AppNavigation() {
  const { navigation } = useAppServices();
  useMountReports();
  usePreloadedSignedInScreens();
  return (
    <NavigationContainer ref={navigation.setInstance} theme={theme} documentTitle={documentTitle}>
      <Navigator initialRouteName={AuthStack} screenOptions={screenOptions}>
        <Screen name={AuthStack} component={Auth} />
        <Screen name={DrawerStack} component={SignedInScreen} />
      </Navigator>
    </NavigationContainer>
  );
});
