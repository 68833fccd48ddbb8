import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { type FontTypeName, FontTypes } from '../tokens/FontTypes';
import { type ButtonState, forEachState } from './ButtonStates';
import { ButtonFontTypes, type ButtonTypeName, ButtonTypes } from './ButtonTypes';

/** What styles the label and not the surface around it. */
export const ExclusiveTextStyleKeys = [
  'color',
  'fontFamily',
  'fontSize',
  'fontStyle',
  'fontWeight',
  'letterSpacing',
  'lineHeight',
  'textAlign',
  'textDecorationLine',
  'textDecorationStyle',
  'textDecorationColor',
  'textShadowColor',
  'textShadowOffset',
  'textShadowRadius',
  'textTransform',
] as const satisfies (keyof TextStyle)[];

const labelKeys = new Set<string>(ExclusiveTextStyleKeys);

/** One record for the surface and the label together, split between them by key. */
export type ButtonContentStyle = StyleProp<TextStyle>;

export type ContainerStyles = Record<ButtonState, ViewStyle>;
export type LabelStyles = Record<ButtonState, TextStyle>;

export function getComputedButtonStyles(
  type: ButtonTypeName,
  fontType?: FontTypeName,
  fontTypes?: Partial<Record<ButtonState, FontTypeName>>,
  contentStyle?: ButtonContentStyle,
  contentStyles?: Partial<Record<ButtonState, ButtonContentStyle>>,
): [ContainerStyles, LabelStyles] {
  const styles = forEachState((state) =>
    Object.entries({
      ...ButtonTypes[type][state],
      ...FontTypes[fontTypes?.[state] ?? fontType ?? ButtonFontTypes[type]],
      ...StyleSheet.flatten(contentStyle),
      ...StyleSheet.flatten(contentStyles?.[state]),
    }),
  );
  const part = (isLabel: boolean) =>
    forEachState((state) => Object.fromEntries(styles[state].filter(([key]) => labelKeys.has(key) === isLabel)));
  return [part(false), part(true)];
}
