import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Settings } from '@/rdx/settings/slice';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { createSettingToggle } from '@/screens/settings/createSettingToggle';
import { Colors } from '@/uikit/tokens/Colors';
import { SoundTesting } from './SoundTesting';

const createToggle = (intlId: MessageId) =>
  createSettingToggle(Settings.enableLongerStartPrepSound, {
    intlId,
    intlValues: { defaultDurationSeconds: 6 },
    shouldWrapText: true,
    testID: $tid.screens.SoundScreen.longerStartPrepSoundToggle,
  });

const LongerStartPrepSoundToggle = createToggle($tk.screens.Sound.longerStartPrepSoundToggle);

/** The same with a short label. */
const CompactLongerStartPrepSoundToggle = createToggle($tk.screens.Sound.longerStartPrepSoundToggleCompactLabel);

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
