import { PixelRatio } from 'react-native';

/** A length that grows with the system's font size, at most by the cap, on whole device pixels. */
export const scaleByPixelRatio = (value: number, cap = Number.MAX_VALUE): number =>
  PixelRatio.roundToNearestPixel(value * Math.min(PixelRatio.getFontScale(), cap));

interface Lines {
  lineHeight: number;
  minNumberOfLines?: number;
  maxNumberOfLines?: number;
  multiline?: boolean;
  /** Whether the text follows the system's font size. */
  scale: boolean;
  maxFontSizeMultiplier?: number | null;
}

/** How high a text field may be. A field without a limit of font scaling never grows with the system's font size. */
export function getTextInputHeightBoundaries({ lineHeight, multiline, scale, ...lines }: Lines) {
  const unit = scale ? scaleByPixelRatio(lineHeight, lines.maxFontSizeMultiplier ?? 1) : lineHeight;
  if (!multiline) return { minHeight: unit, maxHeight: unit, height: unit };
  const fewest = Math.max(lines.minNumberOfLines ?? 1, 1);
  const most = lines.maxNumberOfLines === undefined ? undefined : Math.max(lines.maxNumberOfLines, fewest);
  return { minHeight: fewest * unit, maxHeight: most && most * unit };
}
