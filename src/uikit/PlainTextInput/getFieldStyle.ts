import { StyleSheet, type TextStyle } from 'react-native';
import { webCSS } from '@/platform/webCSS';
import { FontTypes } from '../tokens/FontTypes';
import { fieldColors } from './fieldColors';
import { getTextInputHeightBoundaries } from './getTextInputHeightBoundaries';
import { InputLineHeights } from './InputLineHeights';
import type { PlainTextInputProps } from './PlainTextInputProps';

/** Android pads its fields by itself, and a side is only free when every name for its padding is. */
export const noPadding = {
  padding: 0,
  paddingHorizontal: 0,
  paddingVertical: 0,
  paddingStart: 0,
  paddingEnd: 0,
  paddingTop: 0,
  paddingBottom: 0,
  paddingLeft: 0,
  paddingRight: 0,
};

export function getFieldStyle({ fontType = 'BodyMRegular', style, ...props }: PlainTextInputProps): TextStyle {
  const ownStyle = StyleSheet.flatten<TextStyle>(style) ?? {};
  return {
    ...noPadding,
    ...getTextInputHeightBoundaries({
      ...props,
      lineHeight: ownStyle.lineHeight ?? InputLineHeights[fontType],
      scale: props.allowFontScaling !== false,
    }),
    ...FontTypes[fontType],
    ...(props.multiline && webCSS({ fieldSizing: 'content' })),
    textAlignVertical: 'top',
    fontVariant: ['tabular-nums'],
    ...(ownStyle.flex !== 1 && { width: '100%' }),
    color: props.editable === false ? fieldColors.disabled : fieldColors.value,
    // The frame around a field shows where the focus is, and a browser would draw a second one.
    outlineWidth: 0,
    outlineStyle: 'solid',
    ...ownStyle,
    // A field sets its lines itself: the height above is made for them.
    lineHeight: undefined,
  };
}
