import { memo } from 'react';
import { TextInput } from 'react-native';
import { useDefaultTextProps } from '../Text/defaultConfiguration';
import { getTextSelectionColor } from '../Text/getTextSelectionColor';
import { useFontScaling } from '../useFontScaling';
import { useIntlMessage } from '../useIntlMessage';
import { fieldColors } from './fieldColors';
import { getFieldStyle } from './getFieldStyle';
import type { PlainTextInputProps } from './PlainTextInputProps';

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
