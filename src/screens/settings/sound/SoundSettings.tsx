import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Settings } from '@/rdx/settings/slice';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';
import { createSettingToggle } from '../createSettingToggle';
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

export const SoundSettingsLandscape = () => (
  <View style={styles.page} testID={$tid.screens.SoundScreen.view}>
    <LongerStartPrepSoundToggle />
    <View style={styles.narrow}>
      <SoundTesting />
    </View>
  </View>
);

export const SoundSettingsPortrait = createPortraitPage(
  () => (
    <View style={styles.page} testID={$tid.screens.SoundScreen.view}>
      <CompactLongerStartPrepSoundToggle />
      <SoundTesting />
    </View>
  ),
  { intlTitle: $tk.screens.Sound.title, backBtnTestID: $tid.navigation.soundBackBtn },
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
  narrow: { width: 312 },
});
