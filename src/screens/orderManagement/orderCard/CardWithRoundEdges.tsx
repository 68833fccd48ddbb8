import { memo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';

interface Props extends Pick<ViewProps, 'children' | 'style' | 'testID'> {
  /** Squares that edge, where another card joins. */
  hideTopBorders?: boolean;
  hideBottomBorders?: boolean;
  viewProps?: ViewProps;
}

/** One of the cards that an order is stacked of. */
export const CardWithRoundEdges = memo(function CardWithRoundEdges(props: Props) {
  const { hideTopBorders, hideBottomBorders, viewProps, style, ...others } = props;
  const edges = [!hideTopBorders && styles.roundTop, !hideBottomBorders && styles.roundBottom];
  return <View {...viewProps} {...others} style={[styles.card, edges, style]} />;
});

const styles = StyleSheet.create({
  card: { backgroundColor: Colors.layer.floor1 },
  roundTop: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  roundBottom: { borderBottomLeftRadius: 15, borderBottomRightRadius: 15 },
});
