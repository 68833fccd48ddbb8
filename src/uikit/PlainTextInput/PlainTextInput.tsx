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

/** Properties not named here go to the toolkit's field. */
export interface PlainTextInputProps extends TextInputProps {
  fontType?: FontTypeName;
  /** How high a field with several lines may be, counted in lines. */
  minNumberOfLines?: number;
  maxNumberOfLines?: number;
  placeholderIntlId?: MessageId;
  placeholderIntlValues?: PrimitiveIntlValuesMap;
  placeholderTextColorDisabled?: string;
  /** Drawn in place of the toolkit's field. */
  TextInputComponent?: ComponentType<TextInputProps & { ref?: Ref<PlainTextInputRef> }>;
  ref?: Ref<PlainTextInputRef>;
}

const { primary, secondary, tertiary } = Colors.content;

/** The colours of what stands in a text field. */
export const fieldColors = { value: primary, placeholder: secondary, disabled: tertiary };

/** Android pads its fields by itself, and a side is only free when every name for its padding is. */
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
    // The frame around a field shows where the focus is, and a browser would draw a second one.
    outlineWidth: 0,
    outlineStyle: 'solid',
    ...ownStyle,
    // A field sets its lines itself: the height above is made for them.
    lineHeight: undefined,
  };
}

/** The bare text field: the kit's text style and colours, and exactly as high as its lines. */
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
