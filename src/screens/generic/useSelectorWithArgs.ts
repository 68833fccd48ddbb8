import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';

/** Reads a selector that wants more than the state. */
export const useSelectorWithArgs = <Args extends unknown[], Result>(
  selector: (state: RootState, ...args: Args) => Result,
  ...args: Args
) => useSelector((state: RootState) => selector(state, ...args));
