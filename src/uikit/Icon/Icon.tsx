import { memo, type Ref, useMemo } from 'react';
import { Text, type TextProps } from 'react-native';
import { Colors } from '../tokens/Colors';
import { type IconName, iconGlyphs, isIconName } from '../tokens/iconGlyphs';

export interface IconProps extends TextProps {
  name: IconName;
  size: number;
  /** With null, the icon inherits the colour of the text around it. */
  color?: string | null;
  ref?: Ref<Text>;
}

/** A glyph of the icon font, which can also be part of a text. Orders may contain unknown names, which render nothing. */
export const Icon = memo(function Icon({ name, size, color, style, ...textProps }: IconProps) {
  const glyphStyle = useMemo(
    () => [
      { fontFamily: 'didavadaz', fontSize: size, lineHeight: size, letterSpacing: 0 },
      color !== null && { color: color || Colors.content.primary },
      style,
    ],
    [size, color, style],
  );
  return (
    <Text aria-hidden={!textProps.onPress} {...textProps} style={glyphStyle}>
      {isIconName(name) && String.fromCodePoint(iconGlyphs[name])}
    </Text>
  );
});
