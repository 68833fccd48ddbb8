import { type ComponentType, memo, type Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { webCSS } from '@/platform/webCSS';
import { getTextSelectionColor, useDefaultTextProps } from '@/uikit/Text/defaultConfiguration';
import type { PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Colors } from '@/uikit/tokens/Colors';
import { type FontTypeName, FontTypes } from '@/uikit/tokens/FontTypes';
import { useFontScaling } from '@/uikit/useFontScaling';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { getTextInputHeightBoundaries, InputLineHeights } from './InputLineHeights';

export type PlainTextInputRef = TextInput;

/** Other props are passed to React Native's `TextInput`. */
export interface PlainTextInputProps extends TextInputProps {
  fontType?: FontTypeName;
  /** Height limits of a field with several lines, in lines. */
  minNumberOfLines?: number;
  maxNumberOfLines?: number;
  placeholderIntlId?: MessageId;
  placeholderIntlValues?: PrimitiveIntlValuesMap;
  placeholderTextColorDisabled?: string;
  /** Rendered instead of React Native's `TextInput`. */
  TextInputComponent?: ComponentType<TextInputProps & { ref?: Ref<PlainTextInputRef> }>;
  ref?: Ref<PlainTextInputRef>;
}

const { primary, secondary, tertiary } = Colors.content;

/** The text colours of a field. */
export const fieldColors = { value: primary, placeholder: secondary, disabled: tertiary };

/** Removes the default padding of Android's fields. That only works if all of these properties are set. */
const noPadding = {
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

function getFieldStyle({ fontType = 'BodyMRegular', style, ...props }: PlainTextInputProps): TextStyle {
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
    // The frame around a field already shows the focus, so the browser's own outline isn't needed.
    outlineWidth: 0,
    outlineStyle: 'solid',
    ...ownStyle,
    // Fields have a line height of their own, for which the height above is calculated.
    lineHeight: undefined,
  };
}

/** The text field without a frame, with the kit's text styles and colours. It is exactly as high as its lines. */
export const PlainTextInput = memo(function PlainTextInput(props: PlainTextInputProps) {
  const {
    TextInputComponent = TextInput,
    fontType,
    minNumberOfLines,
    maxNumberOfLines,
    placeholderIntlId,
    placeholderIntlValues,
    placeholderTextColor = fieldColors.placeholder,
    placeholderTextColorDisabled = fieldColors.disabled,
    ...fieldProps
  } = props;
  const scaling = useFontScaling(props);
  const placeholder = useIntlMessage(placeholderIntlId, placeholderIntlValues);
  return (
    <TextInputComponent
      {...useDefaultTextProps()}
      {...fieldProps}
      {...scaling}
      selectionColor={getTextSelectionColor()}
      style={getFieldStyle({ ...props, ...scaling })}
      placeholder={placeholder ?? fieldProps.placeholder}
      placeholderTextColor={props.editable === false ? placeholderTextColorDisabled : placeholderTextColor}
      underlineColorAndroid="transparent"
    />
  );
});
