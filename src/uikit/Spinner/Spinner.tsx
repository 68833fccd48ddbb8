import { memo, useMemo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AnimatedImage } from '../AnimatedImage/AnimatedImage';
import { Colors } from '../tokens/Colors';
import { type KitColor, useDynamicColor } from '../UIKitProvider/useDynamicColor';
import { getColorizedSpinner } from './getColorizedSpinner';

export interface SpinnerProps {
  /** Width and height; wins over those of `style`. */
  size?: number;
  color?: KitColor;
  style?: StyleProp<ViewStyle>;
}

/** The busy indicator: a turning ring. */
export const Spinner = memo(function Spinner({
  size = 80,
  color = Colors.content.actionSecondary,
  style,
}: SpinnerProps) {
  const ringColor = useDynamicColor(color);
  const animation = useMemo(() => getColorizedSpinner(ringColor), [ringColor]);
  return (
    <View accessible role="progressbar" aria-busy style={[style, { width: size, height: size }]}>
      <AnimatedImage source={animation} lottieViewStyle={styles.player} />
    </View>
  );
});

const styles = StyleSheet.create({ player: { width: '100%', height: '100%' } });
