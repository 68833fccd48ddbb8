import { StyleSheet, View, type ViewProps } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';

interface Props extends ViewProps {
  /** Squares that edge, where another card joins. */
  hideTopBorders?: boolean;
  hideBottomBorders?: boolean;
}

/** One of the cards that an order is stacked of. */
export const CardWithRoundEdges = ({ hideTopBorders, hideBottomBorders, style, ...viewProps }: Props) => {
  const edges = [!hideTopBorders && styles.roundTop, !hideBottomBorders && styles.roundBottom];
  return <View {...viewProps} style={[styles.card, edges, style]} />;
};

const styles = StyleSheet.create({
  card: { backgroundColor: Colors.layer.floor1 },
  roundTop: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  roundBottom: { borderBottomLeftRadius: 15, borderBottomRightRadius: 15 },
});
