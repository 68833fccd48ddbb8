import { useEffect, useState } from 'react';

/** An alert takes 300 ms to leave, and whoever is in a hurry taps twice. */
const PAUSE_MS = 700;

/** Whether something is up, or was a moment ago: the second of two quick taps on it would press whatever lay under it. */
export const useSecondTapGuard = (isUp: boolean) => {
  const [isGuarding, setIsGuarding] = useState(isUp);
  if (isUp && !isGuarding) setIsGuarding(true);
  useEffect(() => {
    if (isUp || !isGuarding) return;
    const turn = setTimeout(() => setIsGuarding(false), PAUSE_MS);
    return () => clearTimeout(turn);
  }, [isUp, isGuarding]);
  return isUp || isGuarding;
};
