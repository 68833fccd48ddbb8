import { getComputedTextInputElementSizes } from './getComputedTextInputElementSizes';
import { getPlaceholderStyles, type PlaceholderTypeName } from './PlaceholderStates';
import { type TextInputSizeName, TextInputSizes } from './TextInputSizes';

export const BaseTextInputContentStyle = { borderRadius: 8, borderWidth: 2, flexDirection: 'row' } as const;

function createLayout(size: TextInputSizeName) {
  const sizes = getComputedTextInputElementSizes(size, BaseTextInputContentStyle.borderWidth);
  const middle = sizes.adjustedPaddingVertical;
  const valueAt = (shift: number) => ({ flex: 1, marginTop: middle + shift, marginBottom: middle - shift });
  return {
    ...TextInputSizes[size],
    box: { ...BaseTextInputContentStyle, paddingHorizontal: sizes.adjustedPaddingHorizontal },
    // A placeholder that stays leaves the value the lower part of the box.
    value: {
      animated: valueAt(TextInputSizes[size].shrunkValueYOffset),
      native: valueAt(0),
    } satisfies Record<PlaceholderTypeName, object>,
    placeholder: getPlaceholderStyles(size, middle),
    leftIcon: { size: sizes.iconSize, box: { marginTop: sizes.iconMarginTop, marginRight: sizes.iconMarginRight } },
    action: {
      size: sizes.actionButtonSize,
      box: { marginTop: sizes.actionButtonMarginTop, marginLeft: sizes.actionButtonMarginLeft },
    },
  };
}

export type FieldLayout = ReturnType<typeof createLayout>;

/** Everything about a framed field that its size decides, worked out once. */
export const fieldLayouts: Record<TextInputSizeName, FieldLayout> = {
  Regular: createLayout('Regular'),
  Large: createLayout('Large'),
};
