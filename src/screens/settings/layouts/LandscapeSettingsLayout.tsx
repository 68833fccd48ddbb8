/*
 * Shows the list of settings and the chosen page next to each other, each in its own pane under
 * one shared header. The left pane keeps the close button on top of the list, and the right pane
 * is a native stack with one screen for each entry of settingsPages, opened on the printer page.
 * SettingsNav gets no backParams here, so its arrow names no screen within the orders.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { SettingsNavigation } from '@/rdx/navigation/routes';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { ZIndex } from '@/screens/generic/ZIndex';
import { Colors } from '@/uikit/tokens/Colors';
import { SettingsList } from '../SettingsList';
import { settingsPages } from '../settingsPages';
import { CloseAppButton } from './CloseAppButton';
import { pageStackProps } from './pageStackProps';
import { SettingsNav } from './SettingsNav';

const { Navigator, Screen } = createNativeStackNavigator();

/** The last entry can scroll clear of the button that lies over the list. */
const CLEAR_OF_BUTTON = 104;

/**
 * Later siblings are drawn over earlier ones, so the list comes first, then the translucent band,
 * then the button.
 */
const ListPane = () => (
  <View style={styles.listPane}>
    <SettingsList showSelectedEntry listContainerStyle={styles.entries} />
    <View style={styles.band} />
    <CloseAppButton orientation="landscape" style={styles.closeButton} />
  </View>
);

/** The list and the chosen page side by side. */
export const LandscapeSettingsLayout = () => (
  <SafeAreaWrapper>
    <SettingsNav />
    <View style={styles.panes}>
      <ListPane />
      <View style={styles.pagePane}>
        <Navigator initialRouteName={SettingsNavigation.Routes.SettingsPrinter} {...pageStackProps}>
          {Object.entries(settingsPages).map(([route, { landscape }]) => (
            <Screen key={route} name={route} component={landscape} />
          ))}
        </Navigator>
      </View>
    </View>
  </SafeAreaWrapper>
);

/**
 * The band is 88 high and the padding below the entries 104, which leaves 16 between the band and
 * the last entry when scrolled to the end.
 */
const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row' },
  listPane: { minWidth: 360, zIndex: ZIndex.min },
  entries: { paddingBottom: CLEAR_OF_BUTTON },
  band: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    height: 88,
    backgroundColor: Colors.layer.floor0Grouped,
    opacity: 0.65,
  },
  closeButton: { position: 'absolute', bottom: 24, left: 24, right: 24 },
  pagePane: { flex: 1 },
});
