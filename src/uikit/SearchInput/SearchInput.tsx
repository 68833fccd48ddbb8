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

/** Other props are passed to the field. */
export interface SearchInputProps extends Omit<PlainTextInputProps, 'onBlur' | 'placeholderTextColor'> {
  /** Label of the buttons that cancel the search. */
  cancelButtonIntlId?: MessageId;
  clearButtonAccessibilityLabelIntlId?: MessageId;
  /** How long typing has to pause before `onSearch` is called. */
  debounceSearchInMS?: number;
  /** Called with the text after a pause in typing. `onChangeText` is called for each change at once. */
  onSearch?(text: string): void;
  onCancel?(): void;
  onClear?(): void;
  onBlur?(): void;
}

/** Which buttons a search field shows, and their icons. */
interface SearchBehavior {
  /** Makes the left icon a button that cancels the search. */
  isLeftButtonEnabled: boolean;
  leftIconName: IconName;
  /** Icon of the button that clears the text. */
  inlineActionIconName: IconName;
  /** Adds a text button that cancels the search. */
  shouldShowRightButton: boolean;
}

export const defaultBehavior: SearchBehavior = {
  isLeftButtonEnabled: false,
  leftIconName: 'search',
  inlineActionIconName: 'close-filled',
  shouldShowRightButton: false,
};

/** Holds the text of a search field. Reports each change at once, and searches after a pause in typing. */
function useSearchText({ value, editable = true, debounceSearchInMS = 300, ...handlers }: SearchInputProps) {
  const { onChangeText, onSearch, onClear, onCancel } = handlers;
  const [text, setText] = useState(value ?? '');
  // Set during the render, so that a text that the caller doesn't accept is never visible.
  if (typeof value === 'string' && value !== text) setText(value);

  /** The text that was typed, but not searched for yet. */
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

  const reset = () => {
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
      reset();
      onClear?.();
    },
    cancel() {
      reset();
      onCancel?.();
    },
  };
}

const REACH = 16;
/** Between two buttons, where each gets half of the gap. */
const REACH_TO_NEXT = 8;

/** A press doesn't take the focus from the field: the handlers below move it. */
const RowButton = (props: TouchableProps) => <gestureTouchables.dimming role="button" leavesFocus {...props} />;

/** A search field with the buttons that `behavior` defines. */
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
    <gestureTouchables.withoutFeedback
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
    </gestureTouchables.withoutFeedback>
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
  // Otherwise browsers keep the field at least twenty letters wide.
  field: { flex: 1, minWidth: 0 },
  after: { marginLeft: 16 },
});
