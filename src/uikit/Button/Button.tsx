import { memo, type ReactNode, useMemo, useState } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { TouchableProps } from '@/platform/touchables/contract';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { useDefaultTextProps } from '../Text/defaultConfiguration';
import type { IntlValuesMap } from '../Text/IntlValuesMap';
import type { TextProps } from '../Text/Text';
import type { FontTypeName } from '../tokens/FontTypes';
import type { IconName } from '../tokens/iconGlyphs';
import { ButtonAnimationType, type ButtonAnimationTypeName } from './ButtonAnimationType';
import { ButtonContent } from './ButtonContent';
import { ButtonInstantTransitions, type ButtonState, getButtonState } from './ButtonStates';
import type { ButtonTypeName } from './ButtonTypes';
import { type ButtonContentStyle, getComputedButtonStyles } from './getComputedButtonStyles';
import { getTouchableComponent } from './getTouchableComponent';
import { useIsHoverEnabled } from './useIsHoverEnabled';

export interface ButtonProps extends Omit<TouchableProps, 'children' | 'style'> {
  type?: ButtonTypeName;
  fontType?: FontTypeName;
  fontTypes?: Partial<Record<ButtonState, FontTypeName>>;
  animationType?: ButtonAnimationTypeName;
  iconName?: IconName;
  iconSize?: number;
  intlId?: MessageId;
  intlValues?: IntlValuesMap;
  /** A text is the label; an element is drawn when there is neither label nor icon. */
  children?: ReactNode;
  /** Shows the button as if it were held. */
  pressed?: boolean;
  /** Shows a spinner in place of the label. Presses still arrive. */
  pending?: boolean;
  disabled?: boolean;
  /** Placement of the whole button. */
  style?: StyleProp<ViewStyle>;
  /** Look of the surface and the label, over that of the type. */
  contentStyle?: ButtonContentStyle;
  contentStyles?: Partial<Record<ButtonState, ButtonContentStyle>>;
  textProps?: TextProps;
  /** For buttons inside a container that gestures move. */
  gestureHandlerCompatibleTouchable?: boolean;
}

/** The push button. Properties it does not know go to its pressable area and win over its own. */
export const Button = memo(function Button({
  type = 'Primary',
  fontType,
  fontTypes,
  animationType = ButtonAnimationType.tarv,
  iconName,
  iconSize,
  intlId,
  intlValues,
  children,
  pressed = false,
  pending = false,
  disabled = false,
  style,
  contentStyle,
  contentStyles,
  textProps,
  gestureHandlerCompatibleTouchable = false,
  ...touchableProps
}: ButtonProps) {
  const [isHeld, setIsHeld] = useState(false);
  const [isHovering, setIsHovering] = useState(false);
  // A touch that ends while the button is disabled may not be reported.
  if (disabled && isHeld) setIsHeld(false);
  const hoverHandlers = useIsHoverEnabled() && {
    onHoverIn: () => setIsHovering(true),
    onHoverOut: () => setIsHovering(false),
  };
  const state = getButtonState({
    isPressed: isHeld || pressed,
    isDisabled: disabled,
    isPending: pending,
    isHovering,
  });
  const [containerStyles, labelStyles] = useMemo(
    () => getComputedButtonStyles(type, fontType, fontTypes, contentStyle, contentStyles),
    [type, fontType, fontTypes, contentStyle, contentStyles],
  );
  const defaultTextProps = useDefaultTextProps();
  const mergedTextProps = useMemo(() => ({ ...defaultTextProps, ...textProps }), [defaultTextProps, textProps]);
  const Touchable = getTouchableComponent(animationType, gestureHandlerCompatibleTouchable);
  const containerStyle = containerStyles[state];

  const content = (
    <ButtonContent
      animationType={animationType}
      state={state}
      iconName={iconName}
      iconSize={iconSize}
      intlId={intlId}
      intlValues={intlValues}
      labelStyles={labelStyles}
      textProps={mergedTextProps}
    >
      {children}
    </ButtonContent>
  );
  return (
    <View style={style}>
      <Touchable
        role="button"
        aria-disabled={state === 'disabled'}
        aria-busy={state === 'pending'}
        aria-live="polite"
        disabled={disabled}
        onPressIn={() => setIsHeld(true)}
        onPressOut={() => setIsHeld(false)}
        style={{ borderRadius: containerStyle.borderRadius }}
        {...hoverHandlers}
        {...touchableProps}
      >
        {animationType === 'tarv' ? (
          <View>
            <AnimationInjector
              animationState={state}
              animationStyles={containerStyles}
              instantTransitions={ButtonInstantTransitions}
            >
              <Animated.View>{content}</Animated.View>
            </AnimationInjector>
          </View>
        ) : (
          <View style={containerStyle}>{content}</View>
        )}
      </Touchable>
    </View>
  );
});
