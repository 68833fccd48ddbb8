import { createElement } from 'react';
import { Pressable, TouchableOpacity } from 'react-native';
import type { TouchableProps, Touchables } from './contract';

// The browser's touchables would wait 50 ms before they show a press.
const AT_ONCE = { delayPressIn: 0 };

const dimming = (props: TouchableProps) => createElement(TouchableOpacity, { ...props, ...AT_ONCE });

/** A browser has no press feedback of its own, so "native" dims as well. */
export const touchables: Touchables = {
  dimming,
  native: dimming,
  silent: (props) => createElement(Pressable, { ...props, ...AT_ONCE }),
};

/** In a browser touches reach an area also inside a container that gestures move. */
export const gestureTouchables = touchables;
