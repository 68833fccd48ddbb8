import { useCallback, useEffect, useRef, useState } from 'react';

/** Calls back once after the delay. A new callback or delay restarts the timer, and the returned function cancels it. */
export const useTimeout = (callback: () => void, delay: number) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = useCallback(() => clearTimeout(timer.current), []);
  useEffect(() => {
    timer.current = setTimeout(callback, delay);
    return cancel;
  }, [callback, delay, cancel]);
  return cancel;
};

/** Whether the component has been mounted for at least this long. */
export const useHasElapsed = (milliseconds: number) => {
  const [isOver, setIsOver] = useState(false);
  useTimeout(
    useCallback(() => setIsOver(true), []),
    milliseconds,
  );
  return isOver;
};
