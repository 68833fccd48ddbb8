/*
 * Turns the sizes of a field into ready styles for its frame, value, placeholder and icons. They
 * all start from one number, the top of the value line, so a change to it moves them together. The
 * layouts are built when the module loads, and fields of the same size share one object, which
 * must therefore not be changed.
 */
import { InputLineHeights } from '@/uikit/PlainTextInput/InputLineHeights';
import { type FontTypeName, FontTypes } from '@/uikit/tokens/FontTypes';
import { getPlaceholderStyles, type PlaceholderTypeName } from './PlaceholderStates';
import { type TextInputSizeName, TextInputSizes } from './TextInputSizes';

const frame = { borderRadius: 8, borderWidth: 2, flexDirection: 'row' } as const;

/** The value and the icons are centred on one line. */
function createLayout(sizeName: TextInputSizeName) {
  const size = TextInputSizes[sizeName];
  const { basePadding, valueFontTypeName, shrunkValueYOffset } = size;
  const valueHeight = InputLineHeights[valueFontTypeName];
  // The border already takes up part of the padding, so it is subtracted. With a line height of 24
  // and a value height of 21 this is 16 + 1.5 - 2 = 15.5.
  const valueTop = basePadding + (FontTypes[valueFontTypeName].lineHeight - valueHeight) / 2 - frame.borderWidth;
  // What the shift adds above the value it takes away below, so the total height stays the same:
  // 24.5 and 6.5 for a shift of 9, 15.5 twice for none.
  const valueAt = (shift: number) => ({ flex: 1, marginTop: valueTop + shift, marginBottom: valueTop - shift });
  const placeIcon = (type: FontTypeName, sideOfText: 'marginRight' | 'marginLeft') => {
    const { lineHeight } = FontTypes[type];
    // Negative differences are fine: an icon of 24 beside a value of 21 starts 1.5 higher, at 14.
    const marginTop = valueTop + (valueHeight - lineHeight) / 2;
    return { size: lineHeight, box: { marginTop, [sideOfText]: basePadding } };
  };
  return {
    ...size,
    box: { ...frame, paddingHorizontal: basePadding - frame.borderWidth },
    // An animated placeholder stays above the value, which is therefore lower.
    value: {
      animated: valueAt(shrunkValueYOffset),
      native: valueAt(0),
    } satisfies Record<PlaceholderTypeName, object>,
    placeholder: getPlaceholderStyles(sizeName, valueTop),
    leftIcon: placeIcon(size.iconFontTypeName, 'marginRight'),
    action: placeIcon(size.actionButtonFontTypeName, 'marginLeft'),
  };
}

export type FieldLayout = ReturnType<typeof createLayout>;

/** Everything about a framed field that depends on its size, calculated once. */
export const fieldLayouts: Record<TextInputSizeName, FieldLayout> = {
  Regular: createLayout('Regular'),
  Large: createLayout('Large'),
};
