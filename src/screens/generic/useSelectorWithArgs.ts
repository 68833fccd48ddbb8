import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';

/**
 * Reads a selector that wants more than the state. It stays the same from render to render: each new one would keep the
 * state that it read last, for as long as React keeps the render before.
 */
export const useSelectorWithArgs = <Args extends unknown[], Result>(
  selector: (state: RootState, ...args: Args) => Result,
  ...args: Args
) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list names each argument; their array is always a new one.
  const select = useCallback((state: RootState) => selector(state, ...args), [selector, ...args]);
  return useSelector(select);
};
