import { createElement } from 'react';
import { StyleSheet } from 'react-native';
import { Pressable } from 'react-native-gesture-handler';
import type { TouchableProps, Touchables } from './contract';
import { plainTouchables } from './plainTouchables';
import { useOwnTaps } from './useOwnTaps';

const RIPPLE = { foreground: true, borderless: false };
const DIMMED = { opacity: 0.2 };

export const touchables: Touchables = plainTouchables;

/** For areas inside a container that gestures move: the system's own touchables would not get the touch there. */
export const gestureTouchables: Touchables = {
  dimming: ({ style, ...props }: TouchableProps) =>
    createElement(Pressable, {
      ...useOwnTaps(props),
      style: ({ pressed }) => StyleSheet.compose(style, pressed ? DIMMED : undefined),
    }),
  native: (props: TouchableProps) => createElement(Pressable, { ...useOwnTaps(props), android_ripple: RIPPLE }),
  silent: (props: TouchableProps) => createElement(Pressable, useOwnTaps(props)),
};
