import { useCallback, useEffect, useRef } from 'react';

/** Debounces a function: it runs with the latest arguments once `run` hasn't been called for `millis` milliseconds. */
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
