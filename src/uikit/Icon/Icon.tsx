import { memo, type Ref, useMemo } from 'react';
import { Text, type TextProps } from 'react-native';
import { Colors } from '../tokens/Colors';
import { type IconName, iconGlyphs, isIconName } from '../tokens/iconGlyphs';

export interface IconProps extends TextProps {
  name: IconName;
  size: number;
  /** Null lets the glyph take the colour of the text around it. */
  color?: string | null;
  ref?: Ref<Text>;
}

/** One glyph of the icon font, drawn as text, so it flows with a text around it. An order may name one we lack. */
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
