import type { ComponentType, ReactNode, Ref } from 'react';
import type { Insets, StyleProp, View, ViewProps, ViewStyle } from 'react-native';

export interface TouchableProps extends Omit<ViewProps, 'children' | 'hitSlop' | 'style' | 'onBlur' | 'onFocus'> {
  children?: ReactNode;
  disabled?: boolean;
  /** For what staff can't undo, such as accepting an order, or read again. Quick taps must not reach it. See `blindTaps.ts`. */
  isIrreversible?: boolean;
  /** For everything else that changes something as soon as it is pressed, such as a switch. Quick taps must not reach it either. */
  takesEffectAtOnce?: boolean;
  /** On a phone, "Back" was in the same place on the last screen. Staff may still mean that if this one opened by itself. */
  isWhereBackWas?: boolean;
  /** For alerts: staff may tap blindly on them, but never in vain. See `blindTaps.ts`. */
  reactsToBlindTaps?: boolean;
  /** A finger on it does not take the focus from the text field in use. */
  leavesFocus?: boolean;
  /** How much is left of the content of a dimming area while it is pressed. */
  activeOpacity?: number;
  hitSlop?: Insets;
  style?: StyleProp<ViewStyle>;
  onPress?(): void;
  onLongPress?(): void;
  onPressIn?(): void;
  onPressOut?(): void;
  onHoverIn?(): void;
  onHoverOut?(): void;
  onFocus?(): void;
  onBlur?(): void;
  ref?: Ref<View>;
}

/** Pressable areas by the feedback they give of themselves. Each answers a touch at once. */
export interface Touchables {
  /** Dims its content while pressed. */
  dimming: ComponentType<TouchableProps>;
  /** Shows the system's own feedback, on Android a ripple. */
  native: ComponentType<TouchableProps>;
  /** Shows no feedback of its own. */
  withoutFeedback: ComponentType<TouchableProps>;
}
