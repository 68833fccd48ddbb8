import { useCallback, useEffect, useRef, useState } from 'react';

/** Calls back once after the delay. A new callback or delay starts the wait anew; the answer ends it. */
export const useTimeout = (callback: () => void, delay: number) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = useCallback(() => clearTimeout(timer.current), []);
  useEffect(() => {
    timer.current = setTimeout(callback, delay);
    return cancel;
  }, [callback, delay, cancel]);
  return cancel;
};

/** Whether the caller has been there for so long. */
export const useIsOver = (milliseconds: number) => {
  const [isOver, setIsOver] = useState(false);
  useTimeout(
    useCallback(() => setIsOver(true), []),
    milliseconds,
  );
  return isOver;
};
