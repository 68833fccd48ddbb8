import { Children, cloneElement, isValidElement, type PropsWithChildren, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { getColorFromType } from '@/orderEngine/colors';
import type { TextHighlight } from '@/rdx/order/types';
import { Icon } from '@/uikit/Icon/Icon';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

interface TextWithHighlightProps extends PropsWithChildren {
  highlight?: TextHighlight;
  /** Overrides the highlight's own colour. */
  color?: string;
  /** Overrides all other colours on the warning background. */
  highlightColor?: string;
  /** The surface behind the text is dark. */
  darkMode?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  containerHighlightedStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  iconSize?: number;
  /** Test id of each icon. */
  testID?: string;
}

const chooseColor = ({ highlight, color, highlightColor, darkMode = false }: TextWithHighlightProps) => {
  const isOnBackground = highlight?.highlight_background;
  if (isOnBackground && highlightColor) return highlightColor;
  const ownColor = color ?? getColorFromType(highlight?.color, darkMode);
  return ownColor ?? (isOnBackground ? Colors.static.content.keyDark : Colors.content.primary);
};

const colorText = (child: ReactNode, color: string) => {
  if (!isValidElement(child)) return null;
  return isValidElement<TextProps>(child) && child.type === Text ? cloneElement(child, { color }) : child;
};

/** Texts in one colour, with the icons and the warning background of their highlight. */
export const TextWithHighlight = (props: TextWithHighlightProps) => {
  const { highlight, darkMode, containerStyle, containerHighlightedStyle, iconStyle, iconSize = 21, testID } = props;
  const color = chooseColor(props);
  const isOnBackground = highlight?.highlight_background;
  const { bgActive } = darkMode ? StaticDarkColors : Colors;
  return (
    <View
      style={[
        styles.container,
        isOnBackground && { backgroundColor: bgActive.warningPrimary },
        containerStyle,
        isOnBackground && containerHighlightedStyle,
      ]}
    >
      {highlight?.icons?.map((name) => (
        <Icon key={name} name={name} size={iconSize} color={color} style={[styles.icon, iconStyle]} testID={testID} />
      ))}
      {Children.map(props.children, (child) => colorText(child, color))}
    </View>
  );
};

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', borderRadius: 4, overflow: 'hidden' },
  icon: { marginRight: 2 },
});
