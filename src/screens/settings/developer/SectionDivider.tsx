import { StyleSheet, View } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';

/** A gap between two sections, with rounded edges that make them look like cards. */
export const SectionDivider = () => (
  <View style={styles.gap}>
    <View style={[styles.edge, styles.endOfCard]} />
    <View style={[styles.edge, styles.startOfCard]} />
  </View>
);

const RADIUS = 16;

const styles = StyleSheet.create({
  gap: { height: 48, justifyContent: 'space-between', backgroundColor: Colors.bg.neutralSecondary },
  edge: { height: 20, backgroundColor: Colors.layer.floor1 },
  endOfCard: { borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS },
  startOfCard: { borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
});
