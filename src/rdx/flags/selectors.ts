import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';

export const selectFeatureFlags = (state: RootState) => state.flags;

/** The flags for screens; effects and services ask the flags service. */
export const useFlags = () => useSelector(selectFeatureFlags);
