import { useEffect, useMemo, useState } from 'react';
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
 * Slides a sheet up as soon as its height is known. `shift` tells how much of the sheet is below the screen's edge: 0 is
 * nothing, 1 all of it. `leave` slides the sheet down before it calls back, so that the next modal finds it gone.
 */
export const useSheetMotion = (isVisible: boolean, height: number | undefined) => {
  const [shift] = useState(() => new Animated.Value(1));
  const duration = useIsMotionReduced() ? 0 : DURATION_IN_MS;
  const isReady = isVisible && height !== undefined;

  const motion = useMemo(() => {
    const slide = (toValue: number) =>
      Animated.timing(shift, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: true });
    return {
      enter: () => slide(0).start(),
      leave: (callback: () => void) => slide(1).start(({ finished }) => finished && callback()),
    };
  }, [shift, duration]);

  useEffect(() => {
    if (!isReady) return;
    motion.enter();
    return () => shift.setValue(1);
  }, [isReady, motion, shift]);

  return { shift, leave: motion.leave };
};
