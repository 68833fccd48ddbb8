import { type ColorScheme, useAppColorScheme } from './UIKitContext';

/** A colour for each scheme, where one token is not enough. */
interface DynamicColor {
  dynamic: Record<ColorScheme, string>;
}

export type KitColor = string | DynamicColor;

export const resolveDynamicColor = (color: KitColor, scheme: ColorScheme = 'light'): string =>
  typeof color === 'object' ? color.dynamic[scheme] : color;

/** The colour to draw with in the current scheme; nothing for an absent or empty one. */
export const useDynamicColor = (color: KitColor | null | undefined): string | undefined => {
  const scheme = useAppColorScheme();
  return color ? resolveDynamicColor(color, scheme) : undefined;
};
