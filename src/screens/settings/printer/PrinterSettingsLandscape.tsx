import { StyleSheet, View } from 'react-native';
import { PrinterSettingsContent } from './PrinterSettingsContent';

/** The printer settings beside the list of settings. */
export const PrinterSettingsLandscape = () => (
  <View style={styles.page} testID={$tid.screens.PrinterScreen.view}>
    <PrinterSettingsContent />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
