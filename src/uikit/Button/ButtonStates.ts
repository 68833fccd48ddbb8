/**
 * Names the states of a button, reduces its flags to one of them, and builds records with an entry
 * for each.
 */
export const ButtonStates = {
  normal: 'normal',
  pressed: 'pressed',
  disabled: 'disabled',
  pending: 'pending',
  hovering: 'hovering',
} as const;

export type ButtonState = keyof typeof ButtonStates;

/** A record with one value for each state. */
export const forEachState = <T>(make: (state: ButtonState) => T): Record<ButtonState, T> => ({
  normal: make('normal'),
  pressed: make('pressed'),
  disabled: make('disabled'),
  pending: make('pending'),
  hovering: make('hovering'),
});

interface ButtonFlags {
  isPressed: boolean;
  isDisabled: boolean;
  isPending: boolean;
  isHovering: boolean;
}

/**
 * The first flag that holds decides, so the order is the rule: a button that is pressed, pending
 * and disabled at once counts as disabled. Hovering hides a press, and without any flag the state
 * is normal.
 */
export function getButtonState({ isPressed, isDisabled, isPending, isHovering }: ButtonFlags): ButtonState {
  if (isDisabled) return ButtonStates.disabled;
  if (isPending) return ButtonStates.pending;
  if (isHovering) return ButtonStates.hovering;
  return isPressed ? ButtonStates.pressed : ButtonStates.normal;
}

/** A press shows at once; every other change of state fades. */
export const ButtonInstantTransitions = [{ from: ButtonStates.normal, to: ButtonStates.pressed }] as const;
