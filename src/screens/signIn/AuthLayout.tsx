import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthNavigation } from '@/rdx/navigation/routes';
import { AccountRecoveryEntryPoint } from '@/screens/accountRecovery/AccountRecoveryEntryPoint';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { Colors } from '@/uikit/tokens/Colors';
import { Login } from './Login';

const { Navigator, Screen } = createNativeStackNavigator();
const { AuthLogin, AuthAccountRecoveryEntryPoint } = AuthNavigation.Routes;

/** The screens for those who are not signed in. */
export const AuthLayout = () => {
  const { top, right, bottom, left } = useSafeAreaInsets();
  const padding = { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left };
  return (
    <View style={[styles.screen, padding]}>
      <StatusBar barStyle="dark-content" backgroundColor={Colors.layer.floor2} />
      <Navigator initialRouteName={AuthLogin} screenOptions={defaultNativeStackScreenOptions}>
        <Screen name={AuthLogin} component={Login} />
        <Screen name={AuthAccountRecoveryEntryPoint} component={AccountRecoveryEntryPoint} />
      </Navigator>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.layer.floor1 } });
