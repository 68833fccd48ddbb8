import { StyleSheet, View, type ViewProps } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';

interface Props extends ViewProps {
  /** Makes the top corners square, where another card adjoins. */
  hideTopBorders?: boolean;
  hideBottomBorders?: boolean;
}

/** An order is shown as a stack of these cards. */
export const CardWithRoundEdges = ({ hideTopBorders, hideBottomBorders, style, ...viewProps }: Props) => {
  const edges = [!hideTopBorders && styles.roundTop, !hideBottomBorders && styles.roundBottom];
  return <View {...viewProps} style={[styles.card, edges, style]} />;
};

const styles = StyleSheet.create({
  card: { backgroundColor: Colors.layer.floor1 },
  roundTop: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  roundBottom: { borderBottomLeftRadius: 15, borderBottomRightRadius: 15 },
});
