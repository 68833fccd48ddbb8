import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { touchables } from '@/platform/touchables';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useCombinedRefs } from '@/uikit/useCombinedRefs';
import { ActionIcon, LeftIcon } from './FieldIcons';
import { FieldText } from './FieldText';
import type { TextInputProps } from './TextInputProps';
import { DefaultTextInputStateStyles } from './TextInputStates';
import { type FieldView, useFieldView } from './useFieldView';

/** The error message below the field. Screen readers announce it as soon as it appears. */
function ErrorLine({ view, ...props }: TextInputProps & { view: FieldView }) {
  const { errorText, errorIntlId, errorIntlValues, testID } = props;
  if (view.state !== 'error' || !(errorText || errorIntlId)) return null;
  return (
    <Text
      {...view.scaling}
      {...(!errorText && errorIntlId && { intlId: errorIntlId, intlValues: errorIntlValues })}
      type={view.layout.errorMessageFontTypeName}
      color={Colors.content.dangerPrimary}
      role="alert"
      aria-live="assertive"
      testID={testID && `${testID}.error`}
      style={styles.line}
    >
      {errorText}
    </Text>
  );
}

/** The framed text field of forms, with icons on both sides, an animated placeholder and an error message. */
export const TextInput = memo(function TextInput({ ref, ...props }: TextInputProps) {
  const field = useCombinedRefs(ref);
  const [view, handlers] = useFieldView(props);
  const focusField = () => field.current?.focus();
  return (
    <touchables.withoutFeedback
      accessible={false}
      tabIndex={-1}
      // With `disabled` it would take the touches on the left icon, which stays a button.
      onPress={view.state === 'disabled' ? undefined : focusField}
      style={[styles.area, props.style]}
    >
      <AnimationInjector animationState={view.state} animationStyles={DefaultTextInputStateStyles}>
        <Animated.View style={view.layout.box}>
          <LeftIcon {...props} view={view} />
          <FieldText {...props} {...handlers} ref={field} view={view} />
          <ActionIcon {...props} view={view} focusField={focusField} />
        </Animated.View>
      </AnimationInjector>
      <ErrorLine {...props} view={view} />
    </touchables.withoutFeedback>
  );
});

const styles = StyleSheet.create({
  area: { width: '100%' },
  line: { marginTop: 4, fontVariant: ['tabular-nums'] },
});
