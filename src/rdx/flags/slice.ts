import { createReducer } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { isRecord } from '@/foundation/collections/guards';
import { deepMerge } from '@/foundation/flags/deepMerge';
import { defaultFlags, type FlagRecord } from '@/foundation/flags/fullFlags';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import type { RootState } from '@/rdx/allReducers';

/** A copy of the flags service's flags, for screens and selectors. */
type FlagsState = FlagRecord;

export const flagsReducer = createReducer<FlagsState>(defaultFlags, (builder) =>
  builder.addCase(setFlagsAction, (state, { payload }) => (isRecord(payload) ? deepMerge(state, payload) : state)),
);

export const selectFeatureFlags = (state: RootState) => state.flags;

/** The flags for screens. Effects and services use the flags service. */
export const useFlags = () => useSelector(selectFeatureFlags);
