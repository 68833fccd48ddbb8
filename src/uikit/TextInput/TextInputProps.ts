import type { MessageId } from '@/foundation/keys/messageIds';
import type { PlainTextInputProps, PlainTextInputRef } from '@/uikit/PlainTextInput/PlainTextInput';
import type { PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import type { IconName } from '../tokens/iconGlyphs';
import type { PlaceholderTypeName } from './PlaceholderStates';
import type { TextInputSizeName } from './TextInputSizes';

export type TextInputRef = PlainTextInputRef;

/** Props of the frame, which aren't passed to the field itself. */
export interface FrameProps {
  size?: TextInputSizeName;
  placeholderType?: PlaceholderTypeName;
  error?: boolean;
  /** Shown below the field while `error` is set. `errorText` overrides the message. */
  errorText?: string;
  errorIntlId?: MessageId | '';
  errorIntlValues?: PrimitiveIntlValuesMap;
  leftIconName?: IconName;
  leftIconColor?: string;
  leftIconAction?(): void;
  leftActionAccessibilityLabelIntlId?: MessageId;
  actionIconName?: IconName | '';
  actionIconColor?: string;
  onActionPress?(): void;
  /** Shows the action only while there is text. */
  actionRequiresText?: boolean;
  actionAccessibilityLabelIntlId?: MessageId;
}

type FieldProps = Omit<PlainTextInputProps, 'fontType' | 'placeholderTextColor' | 'placeholderTextColorDisabled'>;

/** Other props are passed to the field. `style` sets the position of the whole control. */
export interface TextInputProps extends FieldProps, FrameProps {}
