import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Colors } from '../tokens/Colors';
import { ElevationStyles } from '../tokens/ElevationStyles';

const backgroundColor = Colors.bg.neutralPrimary;

/** The box moves between these. It stays dark on its way out, whatever colour the shadow presets bring. */
export const SnackBarContainerStyles = {
  visible: { ...ElevationStyles.medium, backgroundColor, opacity: 1 },
  hidden: { ...ElevationStyles.none, backgroundColor, opacity: 0 },
};

/** The same states, with the caller's style over each. */
export function extendAnimationStyles<State extends string>(
  styles: Record<State, object>,
  style: StyleProp<ViewStyle>,
) {
  const own = StyleSheet.flatten(style);
  const extended = Object.entries<object>(styles).map(([state, stateStyle]) => [state, { ...stateStyle, ...own }]);
  return Object.fromEntries(extended) as Record<State, object>;
}
