import { type ComponentType, createElement, Fragment, type KeyboardEvent } from 'react';
import { type Insets, Pressable, TouchableOpacity, View } from 'react-native';
import type { TouchableProps, Touchables } from './contract';

// The browser's touchables would wait 50 ms before they show a press.
const AT_ONCE = { delayPressIn: 0 };

/** Reaches beyond the touchable it lies in, which hears the touches on it: browsers know no wider touch area. */
const createReach = ({ top = 0, bottom = 0, left = 0, right = 0 }: Insets) =>
  createElement(View, { style: { position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right } });

const SWITCHES = ['checkbox', 'radio', 'switch'];

/** Buttons answer the space bar by themselves; what is switched on and off has to as well. */
const answeringSpace = ({ role = 'none', disabled, onPress }: TouchableProps) =>
  SWITCHES.includes(role) && {
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== ' ' || disabled) return;
      event.preventDefault();
      if (!event.repeat) onPress?.();
    },
  };

const complete =
  (Touchable: ComponentType<TouchableProps>) =>
  ({ hitSlop, children, ...props }: TouchableProps) =>
    createElement(
      Touchable,
      { ...props, ...AT_ONCE, ...answeringSpace(props) },
      createElement(Fragment, null, hitSlop && createReach(hitSlop), children),
    );

const dimming = complete(TouchableOpacity);

/** A browser has no press feedback of its own, so "native" dims as well. */
export const touchables: Touchables = { dimming, native: dimming, silent: complete(Pressable) };

/** In a browser touches reach an area also inside a container that gestures move. */
export const gestureTouchables = touchables;
