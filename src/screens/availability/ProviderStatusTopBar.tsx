import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  /** A group account's bar says nothing of availability. */
  hideTopBarForAvailabilityChange?: boolean;
}

/** The strip at the top of the home screens. It lies under the system's status bar. */
export const ProviderStatusTopBar = (_: Props) => <View style={[styles.strip, { height: useSafeAreaInsets().top }]} />;

const styles = StyleSheet.create({ strip: { backgroundColor: Colors.static.content.primaryDark } });
