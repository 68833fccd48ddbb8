import { Colors } from '../tokens/Colors';

const { primary, secondary, tertiary } = Colors.content;

/** The colours of what stands in a text field. */
export const fieldColors = { value: primary, placeholder: secondary, disabled: tertiary };
