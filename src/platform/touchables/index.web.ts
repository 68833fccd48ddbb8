import { type ComponentType, createElement, Fragment, type KeyboardEvent, type MouseEvent } from 'react';
import { type Insets, View } from 'react-native';
import type { TouchableProps, Touchables } from './contract';
import { plainTouchables } from './plainTouchables';

// The browser's touchables would wait 50 ms before they show a press.
const AT_ONCE = { delayPressIn: 0 };

/** Reaches beyond the touchable it lies in, which hears the touches on it: browsers know no wider touch area. */
const createReach = ({ top = 0, bottom = 0, left = 0, right = 0 }: Insets) =>
  createElement(View, { style: { position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right } });

/** The keys that belong to a role and that a touchable does not answer by itself. */
const KEYS_BY_ROLE: Partial<Record<string, string>> = { checkbox: ' ', radio: ' ', switch: ' ', link: 'Enter' };

const answeringKey = ({ role = 'none', disabled, onPress }: TouchableProps) => {
  const key = KEYS_BY_ROLE[role];
  return (
    key && {
      onKeyDown: (event: KeyboardEvent) => {
        if (event.key !== key || disabled) return;
        event.preventDefault();
        if (!event.repeat) onPress?.();
      },
    }
  );
};

/** A browser gives the focus to whatever the mouse or a finger comes down on. */
const LEAVING_FOCUS = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

const complete =
  (Touchable: ComponentType<TouchableProps>) =>
  ({ hitSlop, leavesFocus, children, ...props }: TouchableProps) =>
    createElement(
      Touchable,
      { ...props, ...AT_ONCE, ...answeringKey(props), ...(leavesFocus && LEAVING_FOCUS) },
      createElement(Fragment, null, hitSlop && createReach(hitSlop), children),
    );

const dimming = complete(plainTouchables.dimming);

/** A browser has no press feedback of its own, so "native" dims as well. */
export const touchables: Touchables = {
  dimming,
  native: dimming,
  withoutFeedback: complete(plainTouchables.withoutFeedback),
};

/** In a browser touches reach an area also inside a container that gestures move. */
export const gestureTouchables = touchables;
