/*
 * Frames the shared printer content with a title bar and a back button, inside the safe area. The
 * content does its own searching and state handling, so nothing is passed to it.
 */
import { StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { PrinterSettingsContent } from './PrinterSettingsContent';

/** The printer settings as a screen of their own. */
export const PrinterSettingsPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.PrinterDiscovery.title} backBtnTestID={$tid.navigation.printerBackBtn} />
    <View style={styles.page} testID={$tid.screens.PrinterScreen.view}>
      <PrinterSettingsContent />
    </View>
  </SafeAreaWrapper>
);

/**
 * Takes the height left under the title bar, which gives the scroll view inside a bounded area.
 */
const styles = StyleSheet.create({ page: { flex: 1 } });
