import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';

/**
 * `useSelector` for selectors that take arguments. The function is memoised, because each new one would hold on to the state
 * that it read last, for as long as React keeps the previous render in memory.
 */
export const useSelectorWithArgs = <Args extends unknown[], Result>(
  selector: (state: RootState, ...args: Args) => Result,
  ...args: Args
) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list names each argument; their array is always a new one.
  const select = useCallback((state: RootState) => selector(state, ...args), [selector, ...args]);
  return useSelector(select);
};
