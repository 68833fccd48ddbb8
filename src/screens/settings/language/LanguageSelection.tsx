import { StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { LanguageSelectionContent } from './LanguageSelectionContent';

/** The choice of the language beside the list of settings. */
export const LanguageSelectionLandscape = () => (
  <View style={styles.page}>
    <LanguageSelectionContent />
  </View>
);

/** The choice of the language as a screen of its own. */
export const LanguageSelectionPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.LanguageSelector.title} backBtnTestID={$tid.navigation.languageBackBtn} />
    <LanguageSelectionLandscape />
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.layer.floor1 } });
