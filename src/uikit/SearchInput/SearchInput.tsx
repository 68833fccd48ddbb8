import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { gestureTouchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { getHitSlop } from '../getHitSlop';
import { Icon } from '../Icon/Icon';
import { PlainTextInput } from '../PlainTextInput/PlainTextInput';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import { FontTypes } from '../tokens/FontTypes';
import { useCombinedRefs } from '../useCombinedRefs';
import { useFontScaling } from '../useFontScaling';
import { useIntlMessage } from '../useIntlMessage';
import type { SearchInputProps } from './SearchInputProps';
import { defaultBehavior, type SearchBehavior } from './searchBehavior';
import { useSearchText } from './useSearchText';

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

  const clearAndFocus = () => {
    clear();
    field.current?.focus();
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
      disabled={isDisabled}
      onPress={() => field.current?.focus()}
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
