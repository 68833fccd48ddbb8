import { scaleByPixelRatio } from '@/uikit/scaleByPixelRatio';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

interface Lines {
  lineHeight: number;
  minNumberOfLines?: number;
  maxNumberOfLines?: number;
  multiline?: boolean;
  /** Whether the text follows the system's font size. */
  scale: boolean;
  maxFontSizeMultiplier?: number | null;
}

/** Returns the height limits of a text field. They only grow with the font size if `maxFontSizeMultiplier` is given. */
export function getTextInputHeightBoundaries({ lineHeight, multiline, scale, ...lines }: Lines) {
  const unit = scale ? scaleByPixelRatio(lineHeight, lines.maxFontSizeMultiplier ?? 1) : lineHeight;
  if (!multiline) return { minHeight: unit, maxHeight: unit, height: unit };
  const fewest = Math.max(lines.minNumberOfLines ?? 1, 1);
  const most = lines.maxNumberOfLines === undefined ? undefined : Math.max(lines.maxNumberOfLines, fewest);
  return { minHeight: fewest * unit, maxHeight: most && most * unit };
}

/** The height of one line of a text field, by text style. It differs from the line height of other texts. */
export const InputLineHeights: Record<FontTypeName, number> = {
  HeadingXS: 26,
  HeadingS: 31,
  HeadingM: 36,
  HeadingL: 46,
  HeadingXL: 48,
  Heading2XL: 61,
  BodyLRegular: 23,
  BodyLAccent: 23,
  BodyCompactLRegular: 21,
  BodyCompactLAccent: 21,
  BodyMRegular: 21,
  BodyMAccent: 21,
  BodyCompactMRegular: 18,
  BodyCompactMAccent: 18,
  BodySRegular: 18,
  BodySAccent: 18,
  BodyCompactSRegular: 16,
  BodyCompactSAccent: 16,
  BodyXSRegular: 16,
  BodyXSAccent: 16,
  BodyCompactXSRegular: 14,
  BodyCompactXSAccent: 14,
  BodyTabularLRegular: 23,
  BodyTabularLAccent: 23,
  BodyTabularLCompactRegular: 21,
  BodyTabularLCompactAccent: 21,
  BodyTabularMRegular: 21,
  BodyTabularMAccent: 21,
  BodyTabularMCompactRegular: 18,
  BodyTabularMCompactAccent: 18,
  BodyTabularSRegular: 18,
  BodyTabularSAccent: 18,
  BodyTabularSCompactRegular: 16,
  BodyTabularSCompactAccent: 16,
  BodyTabularXSRegular: 16,
  BodyTabularXSAccent: 16,
  BodyTabularXSCompactRegular: 14,
  BodyTabularXSCompactAccent: 14,
  BodyTabular2XSRegular: 14,
  BodyTabular2XSAccent: 14,
  BodyTabular2XSCompactRegular: 12,
  BodyTabular2XSCompactAccent: 12,
  Body2XSRegular: 14,
  Body2XSAccent: 14,
  BodyCompact2XSRegular: 12,
  BodyCompact2XSAccent: 12,
};
