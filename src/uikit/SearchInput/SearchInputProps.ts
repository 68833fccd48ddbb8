import type { MessageId } from '@/foundation/keys/messageIds';
import type { PlainTextInputProps, PlainTextInputRef } from '../PlainTextInput/PlainTextInputProps';

export type SearchInputRef = PlainTextInputRef;

/** Properties not named here go to the field. */
export interface SearchInputProps extends Omit<PlainTextInputProps, 'onBlur' | 'placeholderTextColor'> {
  /** What cancelling is called. */
  cancelButtonIntlId?: MessageId;
  clearButtonAccessibilityLabelIntlId?: MessageId;
  /** How long typing has to pause before `onSearch` is called. */
  debounceSearchInMS?: number;
  /** Hears of the text once typing has paused; `onChangeText` hears of each change at once. */
  onSearch?(text: string): void;
  onCancel?(): void;
  onClear?(): void;
  onBlur?(): void;
}
