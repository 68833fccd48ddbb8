import { useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Easing } from 'react-native';
import { useMount } from '@/foundation/react/useMount';

const DURATION_IN_MS = 250;

const useIsMotionReduced = () => {
  const [isReduced, setIsReduced] = useState(false);
  useMount(() => {
    AccessibilityInfo.isReduceMotionEnabled().then((isOn) => isOn && setIsReduced(true));
    const listener = AccessibilityInfo.addEventListener('reduceMotionChanged', setIsReduced);
    return () => listener.remove();
  });
  return isReduced;
};

/**
 * Slides a sheet up as soon as its height is known, and down before it goes. `shift` tells how much of the sheet is
 * below the screen's edge: 0 is nothing, 1 all of it.
 */
export const useSheetMotion = (isVisible: boolean, height: number | undefined) => {
  const [shift] = useState(() => new Animated.Value(1));
  const [isPresent, setIsPresent] = useState(isVisible);
  if (isVisible && !isPresent) setIsPresent(true);
  const duration = useIsMotionReduced() ? 0 : DURATION_IN_MS;
  const isReady = !isVisible || height !== undefined;

  useEffect(() => {
    if (!isReady) return;
    const slide = { toValue: isVisible ? 0 : 1, duration, easing: Easing.out(Easing.cubic), useNativeDriver: true };
    Animated.timing(shift, slide).start(({ finished }) => finished && setIsPresent(isVisible));
  }, [shift, isVisible, isReady, duration]);

  return { isPresent, shift };
};
