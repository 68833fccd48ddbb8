import { ScrollView, StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { DeveloperSettingsBody, DeveloperSettingsFooter } from './DeveloperSettingsScreen';
import { TestTools } from './TestTools';

/** For developers alone, in English: beside the list of settings. */
export const DeveloperSettingsLandscape = () => (
  <View style={styles.page}>
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <TestTools />
      <DeveloperSettingsBody />
    </ScrollView>
    <DeveloperSettingsFooter />
  </View>
);

/** The same as a screen of its own. */
export const DeveloperSettingsPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.DeveloperSettings.title} />
    <DeveloperSettingsLandscape />
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  content: { flexGrow: 1, paddingVertical: 24 },
});
