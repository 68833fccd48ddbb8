import { memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Icon } from '../Icon/Icon';
import { Text, type TextProps } from '../Text/Text';
import type { IconName } from '../tokens/iconGlyphs';

interface ButtonContentIconProps {
  isAnimated: boolean;
  name: IconName;
  size: number;
  color: TextStyle['color'];
  style?: StyleProp<TextStyle>;
  textProps: TextProps;
}

/** The glyph stands in a text that the animation wrapper colours, so it changes colour together with the label. */
export const ButtonContentIcon = memo(function ButtonContentIcon(props: ButtonContentIconProps) {
  const { isAnimated, name, size, color, style, textProps } = props;
  const { allowFontScaling, maxFontSizeMultiplier } = textProps;
  const scaling = { allowFontScaling, maxFontSizeMultiplier };
  return (
    <Text {...scaling} animated={isAnimated} noDefaults style={style}>
      <Icon {...scaling} name={name} size={size} color={typeof color === 'string' ? color : null} />
    </Text>
  );
});
