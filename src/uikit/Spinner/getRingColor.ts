import { Colors } from '../tokens/Colors';
import { parseColor, type Rgba } from '../tokens/parseColor';

const DEFAULT: Rgba = parseColor(Colors.content.actionSecondary) ?? [0, 0, 0, 1];

/** Screens compute colours too: one that cannot be read gives the default ring instead of an error while drawing. */
export const getRingColor = (color = '') => parseColor(color) ?? DEFAULT;
