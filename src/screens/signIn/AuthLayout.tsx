/*
 * Builds the stack of screens for signing in and for recovering an account. The login is the
 * initial route and is imported directly, while the three recovery steps share one `LateModule`
 * and are picked from it by a render function. The view around the navigator supplies the
 * background and keeps all four screens within the insets.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthNavigation } from '@/rdx/navigation/routes';
import type { PinStepProps } from '@/screens/accountRecovery/AccountRecoveryPinVerification';
import { LateModule } from '@/screens/generic/LateModule';
import { LateScreen } from '@/screens/generic/LateScreen';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { Colors } from '@/uikit/tokens/Colors';
import { Login } from './Login';

/**
 * Created outside the component, so that a render does not produce a new navigator type and reset
 * the stack to the login.
 */
const { Navigator, Screen } = createNativeStackNavigator();
const { Routes } = AuthNavigation;

/** Few ever forget a password. */
const recovery = new LateModule(() => import('@/screens/accountRecovery/steps'));

/**
 * Each wrapper takes one component out of the same loaded module, so a step added to the recovery
 * needs an export there and a wrapper here.
 */
const EntryPoint = () => (
  <LateScreen part={recovery}>{({ AccountRecoveryEntryPoint }) => <AccountRecoveryEntryPoint />}</LateScreen>
);
/**
 * Forwards the navigator's props, which the PIN step needs and the other two steps do without.
 */
const PinVerification = (props: PinStepProps) => (
  <LateScreen part={recovery}>
    {({ AccountRecoveryPinVerification }) => <AccountRecoveryPinVerification {...props} />}
  </LateScreen>
);
const CreatePassword = () => (
  <LateScreen part={recovery}>{({ AccountRecoveryCreatePassword }) => <AccountRecoveryCreatePassword />}</LateScreen>
);

/** The screens for those who are not signed in. */
export const AuthLayout = () => {
  // The insets can change while the screen is open, for example on rotation. The hook then renders
  // again with the new padding.
  const { top, right, bottom, left } = useSafeAreaInsets();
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

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.layer.floor1 } });
