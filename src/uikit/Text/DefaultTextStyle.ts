import { Colors } from '../tokens/Colors';
import { FontTypes } from '../tokens/FontTypes';

/** A text without a named style keeps the system's size in this face. */
export const DefaultTextStyle = {
  color: Colors.content.primary,
  fontFamily: FontTypes.BodyMRegular.fontFamily,
};
