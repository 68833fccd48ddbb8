import { memo, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { gestureTouchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Icon } from '@/uikit/Icon/Icon';
import {
  PlainTextInput,
  type PlainTextInputProps,
  type PlainTextInputRef,
} from '@/uikit/PlainTextInput/PlainTextInput';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { useCombinedRefs } from '@/uikit/useCombinedRefs';
import { useFontScaling } from '@/uikit/useFontScaling';
import { useIntlMessage } from '@/uikit/useIntlMessage';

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

/** Which buttons a search field shows, and their icons. */
interface SearchBehavior {
  /** Cancels the search; else its icon is only a sign. */
  isLeftButtonEnabled: boolean;
  leftIconName: IconName;
  /** Of the button that clears the text. */
  inlineActionIconName: IconName;
  /** Cancels the search as well, and says so in a word. */
  shouldShowRightButton: boolean;
}

export const defaultBehavior: SearchBehavior = {
  isLeftButtonEnabled: false,
  leftIconName: 'search',
  inlineActionIconName: 'close-filled',
  shouldShowRightButton: false,
};

/** The text of a search field. It reports each change at once, and once more as a search when typing pauses. */
function useSearchText({ value, editable = true, debounceSearchInMS = 300, ...handlers }: SearchInputProps) {
  const { onChangeText, onSearch, onClear, onCancel } = handlers;
  const [text, setText] = useState(value ?? '');
  // Before anything is drawn: a text that the caller doesn't take over is never seen.
  if (typeof value === 'string' && value !== text) setText(value);

  /** What was typed and not searched for yet. */
  const [pending, setPending] = useState<{ text: string }>();
  if (pending && !editable) setPending(undefined);
  const search = useEffectEvent((searched: string) => {
    setPending(undefined);
    onSearch?.(searched);
  });
  useEffect(() => {
    if (!pending) return;
    const timer = setTimeout(() => search(pending.text), debounceSearchInMS);
    return () => clearTimeout(timer);
  }, [pending, debounceSearchInMS]);

  const empty = () => {
    setText('');
    setPending(undefined);
  };
  return {
    text,
    change(newText: string) {
      setText(newText);
      setPending({ text: newText });
      onChangeText?.(newText);
    },
    clear() {
      empty();
      onClear?.();
    },
    cancel() {
      empty();
      onCancel?.();
    },
  };
}

const REACH = 16;
/** Between two buttons, where each gets half of the gap. */
const REACH_TO_NEXT = 8;

/** A press leaves the focus to the field, which says itself where it goes. */
const RowButton = (props: TouchableProps) => <gestureTouchables.dimming role="button" leavesFocus {...props} />;

/** A search field with the buttons that its behaviour asks for. */
export function SearchField({ behavior, ref, ...props }: SearchInputProps & { behavior: SearchBehavior }) {
  const { cancelButtonIntlId, clearButtonAccessibilityLabelIntlId, debounceSearchInMS, style, ...fieldProps } = props;
  const { onSearch, onCancel, onClear, onBlur, fontType = 'BodyMRegular', ...inputProps } = fieldProps;
  const isDisabled = props.editable === false;
  const field = useCombinedRefs(ref);
  const { text, change, clear, cancel } = useSearchText(props);
  const iconProps = { size: FontTypes[fontType].lineHeight, ...useFontScaling(props) };
  const cancelLabel = useIntlMessage(cancelButtonIntlId);
  const clearLabel = useIntlMessage(clearButtonAccessibilityLabelIntlId);

  const focusField = () => field.current?.focus();
  const clearAndFocus = () => {
    clear();
    focusField();
  };
  const cancelAndBlur = () => {
    cancel();
    field.current?.blur();
  };
  const leftIcon = <Icon name={behavior.leftIconName} {...iconProps} />;
  return (
    <gestureTouchables.silent
      accessible={false}
      tabIndex={-1}
      // With `disabled` it would take the touches on the arrow, which stays a button.
      onPress={isDisabled ? undefined : focusField}
      style={styles.row}
    >
      <View style={[styles.row, style]}>
        <View pointerEvents="box-none" style={styles.before}>
          {behavior.isLeftButtonEnabled ? (
            <RowButton aria-label={cancelLabel} hitSlop={getHitSlop(REACH)} onPress={cancelAndBlur}>
              {leftIcon}
            </RowButton>
          ) : (
            leftIcon
          )}
        </View>
        <PlainTextInput
          {...inputProps}
          ref={field}
          value={text}
          fontType={fontType}
          submitBehavior="blurAndSubmit"
          onChangeText={change}
          onBlur={() => onBlur?.()}
          placeholderTextColor={Colors.content.secondary}
          returnKeyType="search"
          role="searchbox"
          style={styles.field}
        />
        {text !== '' && (
          <View pointerEvents="box-none" style={styles.after}>
            <RowButton
              aria-label={clearLabel}
              disabled={isDisabled}
              hitSlop={{ top: REACH, bottom: REACH, left: REACH, right: REACH_TO_NEXT }}
              onPress={clearAndFocus}
            >
              <Icon name={behavior.inlineActionIconName} color={Colors.content.secondary} {...iconProps} />
            </RowButton>
          </View>
        )}
        {behavior.shouldShowRightButton && (
          <View pointerEvents="box-none" style={styles.after}>
            <RowButton
              hitSlop={{ top: REACH, bottom: REACH, left: REACH_TO_NEXT, right: REACH }}
              onPress={cancelAndBlur}
            >
              <Text type="BodySRegular" intlId={cancelButtonIntlId} />
            </RowButton>
          </View>
        )}
      </View>
    </gestureTouchables.silent>
  );
}

const behavior: SearchBehavior = { ...defaultBehavior, isLeftButtonEnabled: true, leftIconName: 'arrow-left' };

/** The search field: an arrow that leaves the search, the text, and a button that clears it. */
export const SearchInput = memo(function SearchInput(props: SearchInputProps) {
  return <SearchField {...props} behavior={behavior} />;
});

const styles = StyleSheet.create({
  row: { width: '100%', height: 56, flexDirection: 'row', alignItems: 'center' },
  before: { marginRight: 16 },
  // A browser would keep it as wide as twenty letters.
  field: { flex: 1, minWidth: 0 },
  after: { marginLeft: 16 },
});
