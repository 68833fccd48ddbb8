import { useCallback, useState } from 'react';
import { Animated } from 'react-native';
import { animationSettings, COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';

/** Moves the whole row, so that the cooking times come in on the right and the order list leaves on the left. */
export const useCookingTimePanel = () => {
  const [translateX] = useState(() => new Animated.Value(0));
  const [isOpen, setIsOpen] = useState(false);

  const slide = useCallback(
    (willBeOpen: boolean) => {
      const toValue = willBeOpen ? -COOKING_TIME_PANEL_WIDTH : 0;
      Animated.spring(translateX, { ...animationSettings, toValue }).start();
      setIsOpen(willBeOpen);
    },
    [translateX],
  );
  const slideLeft = useCallback(() => slide(true), [slide]);
  const slideRight = useCallback(() => slide(false), [slide]);

  return { translateX, isOpen, slideLeft, slideRight };
};
