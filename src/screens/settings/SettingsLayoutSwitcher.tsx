import { StyleSheet, View } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import { LandscapeSettingsLayout } from './layouts/LandscapeSettingsLayout';
import { PortraitSettingsLayout } from './layouts/PortraitSettingsLayout';

/** The settings of this device and account. */
export const SettingsLayoutSwitcher = () => (
  <ScreenLayout>
    <View style={styles.settings} testID={$tid.screens.SettingsScreen.view}>
      {useIsAppContentOrientationLandscape() ? <LandscapeSettingsLayout /> : <PortraitSettingsLayout />}
    </View>
  </ScreenLayout>
);

const styles = StyleSheet.create({ settings: { flex: 1 } });
