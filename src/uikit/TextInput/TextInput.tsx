import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { touchables } from '@/platform/touchables';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { useCombinedRefs } from '../useCombinedRefs';
import { ErrorLine } from './ErrorLine';
import { ActionIcon, LeftIcon } from './FieldIcons';
import { FieldText } from './FieldText';
import type { TextInputProps } from './TextInputProps';
import { DefaultTextInputStateStyles } from './TextInputStates';
import { useFieldView } from './useFieldView';

/** The framed text field of forms: icons at its ends, a placeholder that moves aside, an error line below. */
export const TextInput = memo(function TextInput({ ref, ...props }: TextInputProps) {
  const field = useCombinedRefs(ref);
  const [view, handlers] = useFieldView(props);
  const focusField = () => field.current?.focus();
  return (
    <touchables.silent
      accessible={false}
      tabIndex={-1}
      disabled={view.state === 'disabled'}
      onPress={focusField}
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
    </touchables.silent>
  );
});

const styles = StyleSheet.create({ area: { width: '100%' } });
