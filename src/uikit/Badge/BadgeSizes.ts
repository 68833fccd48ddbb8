/*
 * Holds the design tables of the badge, colours by preset and measures by size, with the functions
 * that read them. The names for both are derived from the table keys, so a new entry becomes a
 * valid prop value without further changes. Colours are resolved at render time from the preset
 * and the disabled flag, while the height can be calculated without rendering, from the same
 * measures that the badge uses.
 */
import { Colors } from '@/uikit/tokens/Colors';
import { Dimensions } from '@/uikit/tokens/Dimensions';
import { FontTypes } from '@/uikit/tokens/FontTypes';

const { bg, content, static: fixed } = Colors;

interface BadgeColors {
  backgroundColor: string;
  /** Colour of the label, and of icons without a colour of their own. */
  contentColor: string;
}

/**
 * Takes the background first, then the content colour. Both are plain strings, so a swapped pair
 * would still compile.
 */
const on = (backgroundColor: string, contentColor: string): BadgeColors => ({ backgroundColor, contentColor });

/**
 * The `disabled` entry has two uses: it can be chosen by name, and it replaces any other preset
 * while a badge is disabled.
 */
export const BadgePresets = {
  actionPrimary: on(bg.actionPrimary, fixed.content.keyLight),
  dangerPrimary: on(bg.dangerPrimary, fixed.content.keyLight),
  warningPrimary: on(bg.warningPrimary, fixed.content.keyDark),
  promoPrimary: on(bg.promoPrimary, fixed.content.keyLight),
  positivePrimary: on(bg.positivePrimary, fixed.content.keyLight),
  neutralSecondary: on(bg.neutralSecondary, content.primary),
  actionSecondary: on(bg.actionSecondary, content.actionPrimary),
  dangerSecondary: on(bg.dangerSecondary, content.dangerPrimary),
  warningSecondary: on(bg.warningSecondary, content.warningPrimary),
  promoSecondary: on(bg.promoSecondary, content.promoPrimary),
  positiveSecondary: on(bg.positiveSecondary, content.positivePrimary),
  disabled: on(bg.neutralSecondary, content.tertiary),
};

export type BadgePresetName = keyof typeof BadgePresets;

/** A server may name a preset that this app doesn't know yet. */
export const getBadgePresetColors = (preset: string, disabled: boolean): BadgeColors => {
  // Widened from the exact keys to any string, so that a lookup can yield `undefined` and reach
  // the fallback. An unknown name thus gives the `actionPrimary` colours instead of a failure on
  // reading a missing entry.
  const known: Partial<Record<string, BadgeColors>> = BadgePresets;
  return disabled ? BadgePresets.disabled : (known[preset] ?? BadgePresets.actionPrimary);
};

const { dimension0, dimension50, dimension100, dimension150, dimension200, dimension250 } = Dimensions;

/**
 * `height` is a minimum, which the badge also uses as its minimum width. `as const` keeps each
 * `labelType` a literal, which lets it index `FontTypes` below; as a plain string it wouldn't fit.
 */
export const BadgeSizes = {
  xs: {
    height: Dimensions.dimension400,
    paddingVertical: dimension0,
    /** Padding on a side that ends with the label. */
    labelPadding: dimension100,
    /** Padding on a side that ends with an icon or a picture. */
    assetPadding: dimension100,
    gap: dimension100,
    borderRadius: dimension100,
    labelType: 'BodyCompactXSAccent',
    assetSize: Dimensions.dimension300,
  },
  s: {
    height: Dimensions.dimension500,
    paddingVertical: dimension50,
    labelPadding: dimension150,
    assetPadding: dimension100,
    gap: dimension100,
    borderRadius: dimension100,
    labelType: 'BodyCompactXSAccent',
    assetSize: Dimensions.dimension350,
  },
  m: {
    height: Dimensions.dimension600,
    paddingVertical: dimension100,
    labelPadding: dimension150,
    assetPadding: dimension150,
    gap: dimension100,
    borderRadius: dimension100,
    labelType: 'BodyCompactXSAccent',
    assetSize: Dimensions.iconSizeXS,
  },
  l: {
    height: Dimensions.dimension700,
    paddingVertical: dimension100,
    labelPadding: dimension200,
    assetPadding: dimension150,
    gap: dimension150,
    borderRadius: dimension100,
    labelType: 'BodyCompactSAccent',
    assetSize: Dimensions.iconSizeS,
  },
  xl: {
    height: Dimensions.dimension800,
    paddingVertical: dimension100,
    labelPadding: dimension250,
    assetPadding: dimension200,
    gap: dimension150,
    borderRadius: dimension200,
    labelType: 'BodyCompactMAccent',
    assetSize: Dimensions.iconSizeM,
  },
} as const;

export type BadgeSizeName = keyof typeof BadgeSizes;

/** Calculates the height of a badge from the number of lines of its label. */
export function getBadgeHeight(numberOfLines = 1, size: BadgeSizeName = 's'): number {
  const { height, paddingVertical, labelType } = BadgeSizes[size];
  // The minimum wins while the text is low. With a padding of 4 and a line height of 18, two lines
  // need 2 * 4 + 2 * 18 = 44, which counts only if the minimum is smaller. Zero lines can't go
  // below the minimum either.
  return Math.max(2 * paddingVertical + numberOfLines * FontTypes[labelType].lineHeight, height);
}
