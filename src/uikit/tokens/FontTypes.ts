/*
 * Builds the table of named text styles. `style` first takes what a group of styles shares, the
 * weight and the digit variant, and returns a function that takes the four numbers of a single
 * style. The four functions made from it fill `FontTypes`, whose keys are the names that texts
 * accept as their type.
 */
import type { FontFace } from './FontFaces';

interface FontStyle {
  /**
   * Limited to known faces, so a misspelt family fails to compile.
   */
  fontFamily: FontFace;
  fontSize: number;
  /**
   * An absolute length in React Native, not a multiple of the font size: `BodyLRegular` has 24 for
   * a font size of 18.
   */
  lineHeight: number;
  letterSpacing: number;
  fontVariant?: 'tabular-nums'[];
}

/**
 * The sizes that have a face, not the font sizes in use. A size added here needs both a Regular
 * and a Semibold entry in `FontFaces`, or the family name below no longer fits its type.
 */
type Size = 14 | 16 | 18 | 20 | 24 | 28 | 32;

/**
 * `regular(14, 12, 16, 0)` gives the family `InterVar-Regular-14` with font size 12, line height
 * 16 and no letter spacing. Without a variant the spread adds nothing, so the style has no
 * `fontVariant` key at all.
 */
const style =
  (weight: 'Regular' | 'Semibold', fontVariant?: 'tabular-nums'[]) =>
  (face: Size, fontSize: number, lineHeight: number, letterSpacing: number): FontStyle => ({
    fontFamily: `InterVar-${weight}-${face}`,
    fontSize,
    lineHeight,
    letterSpacing,
    ...(fontVariant && { fontVariant }),
  });

const regular = style('Regular');
const accent = style('Semibold');
/**
 * Tabular digits share one width, so changing numbers don't shift. All styles made by this
 * function hold the same array, so it must not be modified.
 */
const tabularRegular = style('Regular', ['tabular-nums']);
const tabularAccent = style('Semibold', ['tabular-nums']);

/**
 * The named text styles: face, size, line height, letter spacing. Each face is designed for one size, and other sizes use
 * the nearest face. The styles set no weight, because it is part of the face.
 */
export const FontTypes = {
  HeadingXS: accent(20, 20, 24, -0.272),
  HeadingS: accent(24, 24, 30, -0.304),
  HeadingM: accent(28, 28, 36, -0.32),
  HeadingL: accent(32, 36, 44, -0.352),
  HeadingXL: accent(32, 40, 48, -0.352),
  Heading2XL: accent(32, 48, 56, -0.352),
  BodyLRegular: regular(18, 18, 24, -0.224),
  BodyLAccent: accent(18, 18, 24, -0.224),
  BodyCompactLRegular: regular(18, 18, 22, -0.224),
  BodyCompactLAccent: accent(18, 18, 22, -0.224),
  BodyMRegular: regular(16, 16, 24, -0.176),
  BodyMAccent: accent(16, 16, 24, -0.176),
  BodyCompactMRegular: regular(16, 16, 20, -0.176),
  BodyCompactMAccent: accent(16, 16, 20, -0.176),
  BodySRegular: regular(14, 14, 20, -0.096),
  BodySAccent: accent(14, 14, 20, -0.096),
  BodyCompactSRegular: regular(14, 14, 18, -0.096),
  BodyCompactSAccent: accent(14, 14, 18, -0.096),
  BodyXSRegular: regular(14, 12, 16, 0),
  BodyXSAccent: accent(14, 12, 16, 0),
  BodyCompactXSRegular: regular(14, 12, 15, 0),
  BodyCompactXSAccent: accent(14, 12, 15, 0),
  BodyTabularLRegular: tabularRegular(18, 18, 24, -0.464),
  BodyTabularLAccent: tabularAccent(18, 18, 24, -0.464),
  BodyTabularLCompactRegular: tabularRegular(18, 18, 22, -0.464),
  BodyTabularLCompactAccent: tabularAccent(18, 18, 22, -0.464),
  BodyTabularMRegular: tabularRegular(16, 16, 24, -0.416),
  BodyTabularMAccent: tabularAccent(16, 16, 24, -0.416),
  BodyTabularMCompactRegular: tabularRegular(16, 16, 20, -0.416),
  BodyTabularMCompactAccent: tabularAccent(16, 16, 20, -0.416),
  BodyTabularSRegular: tabularRegular(14, 14, 20, -0.336),
  BodyTabularSAccent: tabularAccent(14, 14, 20, -0.336),
  BodyTabularSCompactRegular: tabularRegular(14, 14, 18, -0.336),
  BodyTabularSCompactAccent: tabularAccent(14, 14, 18, -0.336),
  BodyTabularXSRegular: tabularRegular(14, 12, 16, -0.24),
  BodyTabularXSAccent: tabularAccent(14, 12, 16, -0.24),
  BodyTabularXSCompactRegular: tabularRegular(14, 12, 15, -0.24),
  BodyTabularXSCompactAccent: tabularAccent(14, 12, 15, -0.24),
  BodyTabular2XSRegular: tabularRegular(14, 10, 14, -0.08),
  BodyTabular2XSAccent: tabularAccent(14, 10, 14, -0.08),
  BodyTabular2XSCompactRegular: tabularRegular(14, 10, 12, -0.08),
  BodyTabular2XSCompactAccent: tabularAccent(14, 10, 12, -0.08),
  Body2XSRegular: regular(14, 10, 14, 0.16),
  Body2XSAccent: accent(14, 10, 14, 0.16),
  BodyCompact2XSRegular: regular(14, 10, 12, 0.16),
  BodyCompact2XSAccent: accent(14, 10, 12, 0.16),
} as const;

export type FontTypeName = keyof typeof FontTypes;
