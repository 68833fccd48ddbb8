import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { useDefaultTextProps } from '../Text/defaultConfiguration';
import { useIntlMessage } from '../useIntlMessage';
import { ButtonAnimationType } from './ButtonAnimationType';
import { ButtonContent } from './ButtonContent';
import type { ButtonProps } from './ButtonProps';
import { ButtonSurface } from './ButtonSurface';
import { getComputedButtonStyles } from './getComputedButtonStyles';
import { getTouchableComponent } from './getTouchableComponent';
import { useButtonState } from './useButtonState';

/** What is read out while a spinner stands in the label's place. */
const useHiddenLabel = (isPending: boolean, { intlId, intlValues, children }: ButtonProps) => {
  const message = useIntlMessage(isPending ? intlId : undefined, intlValues);
  return message ?? (isPending && typeof children === 'string' ? children : undefined);
};

/** The push button. Properties it does not know go to its pressable area and win over its own. */
export const Button = memo(function Button(props: ButtonProps) {
  const { type = 'Primary', fontType, fontTypes, contentStyle, contentStyles, textProps, style, ...others } = props;
  const { iconName, iconSize, intlId, intlValues, children, ...behaviour } = others;
  const { animationType = ButtonAnimationType.tarv, gestureHandlerCompatibleTouchable = false, ...flags } = behaviour;
  const { pressed = false, pending = false, disabled = false, ...touchableProps } = flags;

  const { state, handlers } = useButtonState({ pressed, pending, disabled });
  const [containerStyles, labelStyles] = useMemo(
    () => getComputedButtonStyles(type, fontType, fontTypes, contentStyle, contentStyles),
    [type, fontType, fontTypes, contentStyle, contentStyles],
  );
  const defaultTextProps = useDefaultTextProps();
  const mergedTextProps = useMemo(() => ({ ...defaultTextProps, ...textProps }), [defaultTextProps, textProps]);
  const hiddenLabel = useHiddenLabel(state === 'pending', props);
  const Touchable = getTouchableComponent(animationType, gestureHandlerCompatibleTouchable);

  return (
    <View style={style}>
      <Touchable
        role="button"
        aria-label={hiddenLabel}
        aria-disabled={state === 'disabled'}
        aria-busy={state === 'pending'}
        aria-live="polite"
        disabled={disabled}
        style={{ borderRadius: containerStyles[state].borderRadius }}
        {...handlers}
        {...touchableProps}
      >
        <ButtonSurface isAnimated={animationType === 'tarv'} state={state} containerStyles={containerStyles}>
          <ButtonContent
            {...{ animationType, state, iconName, iconSize, intlId, intlValues, labelStyles }}
            textProps={mergedTextProps}
          >
            {children}
          </ButtonContent>
        </ButtonSurface>
      </Touchable>
    </View>
  );
});
