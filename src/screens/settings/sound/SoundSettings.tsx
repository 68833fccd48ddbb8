import { StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { CompactLongerStartPrepSoundToggle, LongerStartPrepSoundToggle } from './LongerStartPrepSoundToggle';
import { SoundTesting } from './SoundTesting';

/** The sounds beside the list of settings. */
export const SoundSettingsLandscape = () => (
  <View style={styles.page} testID={$tid.screens.SoundScreen.view}>
    <LongerStartPrepSoundToggle />
    <View style={styles.narrow}>
      <SoundTesting />
    </View>
  </View>
);

/** The sounds as a screen of their own. */
export const SoundSettingsPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.Sound.title} backBtnTestID={$tid.navigation.soundBackBtn} />
    <View style={styles.page} testID={$tid.screens.SoundScreen.view}>
      <CompactLongerStartPrepSoundToggle />
      <SoundTesting />
    </View>
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
  narrow: { width: 312 },
});
