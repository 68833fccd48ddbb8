/*
 * Merges updates into the current flags, beginning with the defaults; a payload that isn't a
 * record leaves the state as it was.
 */
import { createReducer } from '@reduxjs/toolkit';
import { isRecord } from '@/foundation/collections/guards';
import { deepMerge } from '@/foundation/flags/deepMerge';
import { defaultFlags } from '@/foundation/flags/defaultFlags';
import { setFlagsAction } from './actions';
import type { FlagsState } from './types';

export const flagsReducer = createReducer<FlagsState>(defaultFlags, (builder) =>
  builder.addCase(setFlagsAction, (state, { payload }) => (isRecord(payload) ? deepMerge(state, payload) : state)),
);
