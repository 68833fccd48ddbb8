import { scaleByPixelRatio } from '../scaleByPixelRatio';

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
