import { memo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { PlainTextInput } from '../PlainTextInput/PlainTextInput';
import { useCombinedRefs } from '../useCombinedRefs';
import { useIntlMessage } from '../useIntlMessage';
import { ErrorLine } from './ErrorLine';
import { FieldIcon } from './FieldIcon';
import { Placeholder } from './Placeholder';
import type { TextInputProps } from './TextInputProps';
import { DefaultTextInputStateStyles, DefaultTextInputValueColors } from './TextInputStates';
import { useFieldView } from './useFieldView';

/** The framed text field of forms: icons at its ends, a placeholder that moves aside, an error line below. */
export const TextInput = memo(function TextInput(props: TextInputProps) {
  const { size, error, errorText, errorIntlId, errorIntlValues, style, ref, ...content } = props;
  const { leftIconName, leftIconColor, leftIconAction, leftActionAccessibilityLabelIntlId, ...withAction } = content;
  const { actionIconName, actionIconColor, onActionPress, actionRequiresText, ...withLabel } = withAction;
  const { actionAccessibilityLabelIntlId, placeholderType = 'animated', ...withPlaceholder } = withLabel;
  const { placeholder, placeholderIntlId, placeholderIntlValues, ...fieldProps } = withPlaceholder;

  const [view, handlers] = useFieldView(props);
  const field = useCombinedRefs(ref);
  const message = useIntlMessage(placeholderIntlId, placeholderIntlValues);
  const label = message ?? placeholder;
  const isDisabled = view.state === 'disabled';

  return (
    <touchables.silent
      accessible={false}
      tabIndex={-1}
      disabled={isDisabled}
      onPress={() => field.current?.focus()}
      style={[styles.area, style]}
    >
      <AnimationInjector animationState={view.state} animationStyles={DefaultTextInputStateStyles}>
        <Animated.View style={view.layout.box}>
          {leftIconName && (
            <FieldIcon
              view={view}
              name={leftIconName}
              color={leftIconColor}
              place={view.layout.leftIcon}
              onPress={leftIconAction}
              hitSlop={reach.left}
              labelIntlId={leftActionAccessibilityLabelIntlId}
            />
          )}
          <View style={styles.field}>
            <PlainTextInput
              aria-label={label}
              aria-disabled={isDisabled}
              {...fieldProps}
              {...handlers}
              ref={field}
              fontType={view.layout.valueFontTypeName}
              style={[view.layout.value[placeholderType], { color: DefaultTextInputValueColors[view.state] }]}
            />
            {label && (placeholderType === 'animated' || !view.hasText) && (
              <Placeholder view={view} placeholderType={placeholderType}>
                {label}
              </Placeholder>
            )}
          </View>
          {actionIconName && onActionPress && (view.hasText || !actionRequiresText) && (
            <FieldIcon
              view={view}
              name={actionIconName}
              color={actionIconColor}
              place={view.layout.action}
              onPress={onActionPress}
              disabled={isDisabled}
              hitSlop={reach.right}
              labelIntlId={actionAccessibilityLabelIntlId}
              hint={message}
            />
          )}
        </Animated.View>
      </AnimationInjector>
      <ErrorLine {...{ view, errorText, errorIntlId, errorIntlValues }} testID={props.testID} />
    </touchables.silent>
  );
});

// A finger may miss an icon by this much, but not towards the text.
const REACH = 16;
const reach = {
  left: { left: REACH, top: REACH, bottom: REACH },
  right: { right: REACH, top: REACH, bottom: REACH },
};

const styles = StyleSheet.create({ area: { width: '100%' }, field: { flex: 1 } });
