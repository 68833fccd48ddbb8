/*
 * Turns keyboard events into an animated style. The listeners write to two shared values, and the
 * animated style reads them on the UI thread, so a moving keyboard needs no React render.
 */
import { useEffect } from 'react';
import { Keyboard, type KeyboardEvent, type ViewStyle } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

type EndCoordinates = KeyboardEvent['endCoordinates'];
type GetStyle = (keyboardEndCoordinates: EndCoordinates | undefined, keyboardVisible: boolean) => ViewStyle;

/**
 * This runs inside useAnimatedStyle, hence the worklet directive. A getStyle passed by a caller
 * has to be a worklet too.
 */
const followKeyboard: GetStyle = (coordinates, isVisible) => {
  'worklet';
  // Before the first event there are no coordinates, so the offset falls back to 0. With a
  // keyboard 300 high, bottom animates from 0 to 300 and back.
  return { bottom: withTiming(isVisible ? (coordinates?.height ?? 0) : 0) };
};

/** Moves a view with the keyboard, animated on the UI thread. Android only sends events after the keyboard has moved. */
export const useKeyboardAvoiding = (getStyle = followKeyboard) => {
  const keyboardVisible = useSharedValue(false);
  const keyboardEndCoordinates = useSharedValue<EndCoordinates | undefined>(undefined);

  useEffect(() => {
    const createListener = (isVisible: boolean) => (event: KeyboardEvent) => {
      keyboardEndCoordinates.value = event.endCoordinates;
      keyboardVisible.value = isVisible;
    };
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', createListener(true)),
      Keyboard.addListener('keyboardDidHide', createListener(false)),
    ];
    // Without this, the listeners would outlive the component.
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [keyboardEndCoordinates, keyboardVisible]);

  const animatedStyle = useAnimatedStyle(() => getStyle(keyboardEndCoordinates.value, keyboardVisible.value));
  return { keyboardVisible, keyboardEndCoordinates, animatedStyle };
};
