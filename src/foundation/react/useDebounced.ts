import { useCallback, useEffect, useRef } from 'react';

/** Puts a step off until nothing has asked for it for so many milliseconds; then it runs once, as it was asked for last. */
export const useDebounced = <Args extends unknown[]>(step: (...args: Args) => void, millis: number) => {
  const latest = useRef(step);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    latest.current = step;
  });
  const cancel = useCallback(() => clearTimeout(timer.current), []);
  const run = useCallback(
    (...args: Args) => {
      cancel();
      timer.current = setTimeout(() => latest.current(...args), millis);
    },
    [cancel, millis],
  );
  return { run, cancel };
};
