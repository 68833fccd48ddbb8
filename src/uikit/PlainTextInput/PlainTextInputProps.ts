import type { ComponentType, Ref } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { PrimitiveIntlValuesMap } from '../Text/IntlValuesMap';
import type { FontTypeName } from '../tokens/FontTypes';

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
