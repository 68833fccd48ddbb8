import { useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useIsKeyboardVisible } from './useIsKeyboardVisible';
import { useValueHasChanged } from './useValueHasChanged';

/** Moves a form up in landscape, where the on-screen keyboard takes half of the height, and down again after it. */
export const useLandscapeKeyboardAvoidanceAnimation = (restingPadding: number, shownPadding = 48) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const keyboard = useValueHasChanged(useIsKeyboardVisible());
  const [paddingTop] = useState(() => new Animated.Value(restingPadding));

  const motion = useMemo(
    () => ({
      style: isLandscape ? { paddingTop } : undefined,
      animate: (isKeyboardVisible: boolean) =>
        Animated.spring(paddingTop, {
          toValue: isKeyboardVisible ? shownPadding : restingPadding,
          friction: 10,
          // The native driver cannot animate layout properties such as the padding.
          useNativeDriver: false,
        }).start(),
    }),
    [isLandscape, paddingTop, restingPadding, shownPadding],
  );

  useEffect(() => {
    if (isLandscape && keyboard.hasChanged) motion.animate(keyboard.value);
  }, [isLandscape, keyboard, motion]);

  return motion;
};
