/*
 * Stacks the settings pages over the list, one screen at a time. The list is the initial route,
 * and each entry of settingsPages adds a screen under its key with its portrait component. This
 * stack and the landscape one both take pageStackProps, whose router computes a fresh initial
 * state when the route names change, so a stack taken over from landscape begins at the list
 * again.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { OrderManagementNavigation, SettingsNavigation } from '@/rdx/navigation/routes';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { SettingsList } from '@/screens/settings/SettingsList';
import { settingsPages } from '@/screens/settings/settingsPages';
import { Colors } from '@/uikit/tokens/Colors';
import { CloseAppButton } from './CloseAppButton';
import { pageStackProps } from './pageStackProps';
import { SettingsNav } from './SettingsNav';

/**
 * Nested form of React Navigation: the arrow goes to the order stack and, within it, to this
 * screen.
 */
const orderList = { screen: OrderManagementNavigation.Routes.OrderManagementOrderList };

/** The first screen of the settings in portrait. */
const PortraitSettingsList = () => (
  <SafeAreaWrapper>
    <SettingsNav backParams={orderList} />
    <View style={styles.content}>
      <SettingsList />
      <CloseAppButton orientation="portrait" style={styles.closeButton} />
    </View>
  </SafeAreaWrapper>
);

const { Navigator, Screen } = createNativeStackNavigator();
/**
 * The landscape stack registers no screen of this name; there the list is a pane beside the pages.
 */
const { SettingsPortraitSettingsList } = SettingsNavigation.Routes;

/** The list, and each page over it. */
export const PortraitSettingsLayout = () => (
  <Navigator initialRouteName={SettingsPortraitSettingsList} {...pageStackProps}>
    <Screen name={SettingsPortraitSettingsList} component={PortraitSettingsList} />
    {Object.entries(settingsPages).map(([route, { portrait }]) => (
      <Screen key={route} name={route} component={portrait} />
    ))}
  </Navigator>
);

const styles = StyleSheet.create({
  content: { flex: 1, backgroundColor: Colors.layer.floor1 },
  closeButton: { marginHorizontal: 24, marginBottom: 24 },
});
