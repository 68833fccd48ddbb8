import { StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { AboutContent } from './AboutContent';

/** What runs here, beside the list of settings. */
export const AboutLandscape = () => (
  <View style={styles.page}>
    <View style={styles.column}>
      <AboutContent />
    </View>
  </View>
);

/** What runs here, as a screen of its own. */
export const AboutPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.About.title} />
    <View style={[styles.page, styles.inset]}>
      <AboutContent stickButtonToBottom />
    </View>
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  column: { flex: 1, width: 312, alignSelf: 'center' },
  inset: { paddingHorizontal: 24 },
});
