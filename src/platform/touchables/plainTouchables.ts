import { createElement } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { TouchableProps, Touchables } from './contract';
import { useOwnTaps } from './useOwnTaps';

// Drawn over the content: a ripple under an opaque button would not be seen.
const RIPPLE = { foreground: true, borderless: false };

export const plainTouchables: Touchables = {
  // The system's own dimming area would keep its role to itself.
  dimming: ({ activeOpacity = 0.2, style, ...props }: TouchableProps) =>
    createElement(Pressable, {
      ...useOwnTaps(props),
      style: ({ pressed }) => StyleSheet.compose(style, pressed ? { opacity: activeOpacity } : undefined),
    }),
  native: (props: TouchableProps) => createElement(Pressable, { ...useOwnTaps(props), android_ripple: RIPPLE }),
  silent: (props: TouchableProps) => createElement(Pressable, useOwnTaps(props)),
};
