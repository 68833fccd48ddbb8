import { type ComponentType, createElement } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useBlindTapFilter } from './blindTaps';
import type { TouchableProps, Touchables } from './contract';

// Drawn over the content: a ripple under an opaque button would not be seen.
const RIPPLE = { foreground: true, borderless: false };

interface AreaProps extends Omit<ReturnType<typeof useBlindTapFilter>, 'style'> {
  style?: StyleProp<ViewStyle> | ((state: { pressed: boolean }) => StyleProp<ViewStyle>);
  android_ripple?: typeof RIPPLE;
}

export const createTouchables = (Area: ComponentType<AreaProps>): Touchables => ({
  // The system's own dimming area would keep its role to itself.
  dimming: ({ activeOpacity = 0.2, style, ...props }: TouchableProps) =>
    createElement(Area, {
      ...useBlindTapFilter(props),
      style: ({ pressed }) => StyleSheet.compose(style, pressed ? { opacity: activeOpacity } : undefined),
    }),
  native: (props: TouchableProps) => createElement(Area, { ...useBlindTapFilter(props), android_ripple: RIPPLE }),
  withoutFeedback: (props: TouchableProps) => createElement(Area, useBlindTapFilter(props)),
});

export const plainTouchables = createTouchables(Pressable);
