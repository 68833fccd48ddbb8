import { useState } from 'react';
import { useMount } from '@/foundation/react/useMount';

const DOUBLE_TAP_MILLIS = 300;
const untouchable = { pointerEvents: 'none' } as const;

/** The style of a view that takes no touch at first: the second tap of a double one was meant for what stood there before. */
export const useDoubleTapGuard = () => {
  const [isOver, setIsOver] = useState(false);
  useMount(() => {
    const timer = setTimeout(() => setIsOver(true), DOUBLE_TAP_MILLIS);
    return () => clearTimeout(timer);
  });
  return !isOver && untouchable;
};
