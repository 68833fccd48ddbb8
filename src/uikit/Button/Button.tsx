/*
 * Puts together the push button: it reduces its flags and touches to a single state, then uses
 * that state to pick the styles of the surface and the content. The styles for all states are
 * computed up front, so a change of state only selects another entry or starts a fade between two.
 * The same state drives what is announced, which keeps looks and accessibility in step. Props that
 * are not taken out on the way down end up on the pressable area.
 */
import { memo, type PropsWithChildren, useMemo, useState } from 'react';
import { Animated, View } from 'react-native';
import { gestureTouchables, touchables } from '@/platform/touchables';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import { useDefaultTextProps } from '@/uikit/Text/defaultConfiguration';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { ButtonContent } from './ButtonContent';
import type { ButtonProps } from './ButtonProps';
import {
  ButtonAnimationType,
  type ButtonAnimationTypeName,
  ButtonInstantTransitions,
  type ButtonState,
  type ContainerStyles,
  getButtonState,
  getComputedButtonStyles,
} from './ButtonStyles';

/**
 * Buttons don't react to hovering. Hovered buttons would have the colours of pressed ones, so mouse users couldn't see
 * whether a press was registered.
 */
const useIsHoverEnabled = (): boolean => false;

interface StateProps {
  pressed: boolean;
  pending: boolean;
  disabled: boolean;
}

/** Returns the state to show, and the handlers of the pressable area that update it. */
function useButtonState({ pressed, pending, disabled }: StateProps) {
  // Resetting this during rendering makes React render again at once, before the children are
  // drawn. The check of `isHeld` ends that after one pass. Without the reset, a button disabled
  // under a finger could still look pressed when it is enabled again.
  const [isHeld, setIsHeld] = useState(false);
  const [isHovering, setIsHovering] = useState(false);
  const isHoverEnabled = useIsHoverEnabled();
  // A touch that ends while the button is disabled may not be reported.
  if (disabled && isHeld) setIsHeld(false);

  // A press shows if either the user's touch or the parent says so. Releasing the touch therefore
  // doesn't end a press that the parent still asks for.
  const state = getButtonState({
    isPressed: isHeld || pressed,
    isDisabled: disabled,
    isPending: pending,
    isHovering,
  });
  // These are spread before the caller's props. A caller's own `onPressIn` or `onPressOut` takes
  // the place of the one here, and `isHeld` then no longer follows that event.
  const handlers = {
    onPressIn: () => setIsHeld(true),
    onPressOut: () => setIsHeld(false),
    ...(isHoverEnabled && { onHoverIn: () => setIsHovering(true), onHoverOut: () => setIsHovering(false) }),
  };
  return { state, handlers };
}

/**
 * Names the touchable for each animation type. With `tarv` the surface itself fades to the pressed
 * colour, so the touchable must add no feedback of its own.
 */
const kinds = { opacity: 'dimming', native: 'native', tarv: 'withoutFeedback' } as const;

/**
 * Both sets of touchables are indexed by the same names, so the choice of set and the choice of
 * feedback are independent.
 */
const getTouchableComponent = (animationType: ButtonAnimationTypeName, isGestureCompatible: boolean) =>
  (isGestureCompatible ? gestureTouchables : touchables)[kinds[animationType]];

interface ButtonSurfaceProps extends PropsWithChildren {
  isAnimated: boolean;
  state: ButtonState;
  containerStyles: ContainerStyles;
}

/** The coloured box around a button's content. */
const ButtonSurface = ({ isAnimated, state, containerStyles, children }: ButtonSurfaceProps) =>
  isAnimated ? (
    <View>
      <AnimationInjector
        animationState={state}
        animationStyles={containerStyles}
        instantTransitions={ButtonInstantTransitions}
      >
        <Animated.View>{children}</Animated.View>
      </AnimationInjector>
    </View>
  ) : (
    <View style={containerStyles[state]}>{children}</View>
  );

/** The label for screen readers while a spinner replaces the visible one. */
const useHiddenLabel = (isPending: boolean, { intlId, intlValues, children }: ButtonProps) => {
  // The hook runs on every render, as React requires, and merely gets no id unless the button is
  // pending. A message wins over a text child. An element as child gives no label.
  const message = useIntlMessage(isPending ? intlId : undefined, intlValues);
  return message ?? (isPending && typeof children === 'string' ? children : undefined);
};

/** The push button. Other props are passed to its pressable area, and override its own. */
export const Button = memo(function Button(props: ButtonProps) {
  const { type = 'Primary', fontType, fontTypes, contentStyle, contentStyles, textProps, style, ...others } = props;
  const { iconName, iconSize, intlId, intlValues, children, ...behaviour } = others;
  const { animationType = ButtonAnimationType.tarv, gestureHandlerCompatibleTouchable = false, ...flags } = behaviour;
  const { pressed = false, pending = false, disabled = false, ...touchableProps } = flags;

  const { state, handlers } = useButtonState({ pressed, pending, disabled });
  // The memo compares by identity, so a `contentStyle` written inline computes the styles for all
  // states again on each render.
  const [containerStyles, labelStyles] = useMemo(
    () => getComputedButtonStyles(type, fontType, fontTypes, contentStyle, contentStyles),
    [type, fontType, fontTypes, contentStyle, contentStyles],
  );
  const defaultTextProps = useDefaultTextProps();
  // The label is drawn with `noDefaults`, so the defaults have to be merged in here. The button's
  // own `textProps` win.
  const mergedTextProps = useMemo(() => ({ ...defaultTextProps, ...textProps }), [defaultTextProps, textProps]);
  // This takes the resolved state, not the `pending` flag. A button that is both disabled and
  // pending shows its label, so it needs no hidden one.
  const hiddenLabel = useHiddenLabel(state === 'pending', props);
  // React mounts the pressable area anew if this yields another component, so changing the
  // animation type drops the state below it.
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
