import { useState } from 'react';
import { getButtonState } from './ButtonStates';

/**
 * Restaurants work by touch, and in a browser a mouse has to see a press as fast as a finger does: a hovered button
 * would already wear its pressed colours. So no button reacts to hovering.
 */
const useIsHoverEnabled = (): boolean => false;

interface Given {
  pressed: boolean;
  pending: boolean;
  disabled: boolean;
}

/** The state to show, and the handlers through which the pressable area reports to it. */
export function useButtonState({ pressed, pending, disabled }: Given) {
  const [isHeld, setIsHeld] = useState(false);
  const [isHovering, setIsHovering] = useState(false);
  const isHoverEnabled = useIsHoverEnabled();
  // A touch that ends while the button is disabled may not be reported.
  if (disabled && isHeld) setIsHeld(false);

  const state = getButtonState({
    isPressed: isHeld || pressed,
    isDisabled: disabled,
    isPending: pending,
    isHovering,
  });
  const handlers = {
    onPressIn: () => setIsHeld(true),
    onPressOut: () => setIsHeld(false),
    ...(isHoverEnabled && { onHoverIn: () => setIsHovering(true), onHoverOut: () => setIsHovering(false) }),
  };
  return { state, handlers };
}
