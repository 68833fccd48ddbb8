/*
 * Computes the paddings of a framed field and the sizes and margins of its icons from the size
 * name and the border width. The top of the value line comes first, and the icons are then centred
 * on it.
 */
import { InputLineHeights } from '../PlainTextInput/InputLineHeights';
import { type FontTypeName, FontTypes } from '../tokens/FontTypes';
import { type TextInputSizeName, TextInputSizes } from './TextInputSizes';

/** Where the value and the icons of a framed field stand, so that all of them are centred on one line. */
export function getComputedTextInputElementSizes(sizeName: TextInputSizeName, borderWidth: number) {
  const size = TextInputSizes[sizeName];
  const lineHeightOf = (type: FontTypeName) => FontTypes[type].lineHeight;
  const valueHeight = InputLineHeights[size.valueFontTypeName];

  // The border lies inside the base padding. For a padding of 16, a line height of 24, a value
  // height of 21 and a border of 2 this gives 15.5.
  const adjustedPaddingVertical =
    size.basePadding + (lineHeightOf(size.valueFontTypeName) - valueHeight) / 2 - borderWidth;
  // Half of the difference in height goes above the element. In the same example an icon of 24
  // gets 15.5 - 1.5 = 14.
  const centred = (height: number) => adjustedPaddingVertical + (valueHeight - height) / 2;
  const iconSize = lineHeightOf(size.iconFontTypeName);
  const actionButtonSize = lineHeightOf(size.actionButtonFontTypeName);
  return {
    adjustedPaddingVertical,
    adjustedPaddingHorizontal: size.basePadding - borderWidth,
    iconSize,
    iconMarginTop: centred(iconSize),
    iconMarginRight: size.basePadding,
    actionButtonSize,
    actionButtonMarginTop: centred(actionButtonSize),
    actionButtonMarginLeft: size.basePadding,
  };
}
