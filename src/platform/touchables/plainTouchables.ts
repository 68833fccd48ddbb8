import { createElement } from 'react';
import { Pressable, TouchableOpacity } from 'react-native';
import type { TouchableProps, Touchables } from './contract';

// Drawn over the content: a ripple under an opaque button would not be seen.
const RIPPLE = { foreground: true, borderless: false };

export const plainTouchables: Touchables = {
  dimming: TouchableOpacity,
  native: (props: TouchableProps) => createElement(Pressable, { ...props, android_ripple: RIPPLE }),
  silent: Pressable,
};
