import { useEffect, useState } from 'react';
import { useMount } from '@/foundation/react/useMount';

// Whoever is in a hurry taps twice, and the second tap meets whatever has come up under the finger.

const DOUBLE_TAP_MILLIS = 300;
/** What was tapped takes 300 ms to leave. */
const MILLIS_AFTER_LEAVING = 700;
const untouchable = { pointerEvents: 'none' } as const;

/** The style of a view that has just come up: for a moment it takes no touch. */
export const useGuardOfNewView = () => {
  const [isOver, setIsOver] = useState(false);
  useMount(() => {
    const timer = setTimeout(() => setIsOver(true), DOUBLE_TAP_MILLIS);
    return () => clearTimeout(timer);
  });
  return !isOver && untouchable;
};

/** Whether something is up, or was a moment ago: so long, what lies under it takes no touch. */
export const useIsUpOrJustLeft = (isUp: boolean) => {
  const [isGuarding, setIsGuarding] = useState(isUp);
  if (isUp && !isGuarding) setIsGuarding(true);
  useEffect(() => {
    if (isUp || !isGuarding) return;
    const turn = setTimeout(() => setIsGuarding(false), MILLIS_AFTER_LEAVING);
    return () => clearTimeout(turn);
  }, [isUp, isGuarding]);
  return isUp || isGuarding;
};
