import { Pressable } from 'react-native-gesture-handler';
import { createTouchables, plainTouchables } from './plainTouchables';

export const touchables = plainTouchables;

/** For areas inside a container that gestures move: the system's own touchables would not get the touch there. */
export const gestureTouchables = createTouchables(Pressable);
