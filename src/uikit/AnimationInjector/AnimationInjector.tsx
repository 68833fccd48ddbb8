import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet } from 'react-native';
import { type FlatStyle, type MotionOptions, useMotion } from './useMotion';

export interface AnimationInjectorProps<State extends string> extends MotionOptions<State> {
  /** Animated views and texts, or components that pass their `style` on to one. */
  children?: ReactNode;
}

/** Draws its children in the style of the current state, over their own, and moves that style when the state changes. */
export function AnimationInjector<State extends string>({ children, ...options }: AnimationInjectorProps<State>) {
  const look = useMotion(options);
  return Children.map(children, (child) =>
    isValidElement<{ style?: StyleProp<FlatStyle> }>(child)
      ? cloneElement(child, { style: look(StyleSheet.flatten(child.props.style) ?? {}) })
      : child,
  );
}
