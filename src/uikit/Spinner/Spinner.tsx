import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SpinningRing } from '@/platform/spinningRing';
import { Colors } from '@/uikit/tokens/Colors';
import { parseColor, type Rgba } from '@/uikit/tokens/parseColor';
import { type KitColor, useDynamicColor } from '@/uikit/UIKitProvider/UIKitProvider';

const DEFAULT: Rgba = parseColor(Colors.content.actionSecondary) ?? [0, 0, 0, 1];

/** Some colours are computed. One that can't be parsed falls back to the default, instead of failing the render. */
export const getRingColor = (color = '') => parseColor(color) ?? DEFAULT;

interface SpinnerProps {
  /** Width and height. Overrides those of `style`. */
  size?: number;
  color?: KitColor;
  style?: StyleProp<ViewStyle>;
}

/** The busy indicator: a turning ring. Translucent colours are rendered opaque, a fully transparent one not at all. */
export const Spinner = memo(function Spinner({
  size = 80,
  color = Colors.content.actionSecondary,
  style,
}: SpinnerProps) {
  const [red, green, blue, opacity] = getRingColor(useDynamicColor(color));
  return (
    <View accessible role="progressbar" aria-busy style={[style, { width: size, height: size }]}>
      {opacity > 0 && <SpinningRing red={red} green={green} blue={blue} />}
    </View>
  );
});
