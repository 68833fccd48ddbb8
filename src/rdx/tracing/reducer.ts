/*
 * Keeps the latest start of a touch and the latest burst of touches, each replaced by its own
 * action. Until the first of each arrives, the fields hold null.
 */
import { createReducer } from '@reduxjs/toolkit';
import { notifyTouchSpamAction, notifyTouchStartAction } from './actions';
import type { TracingSliceState } from './types';

const initialState: TracingSliceState = {
  latestTouchSpamEvent: { timestampMillis: null, eventCount: null, windowSizeSeconds: null, withOrderAlert: null },
  latestTouchStartTimestampMillis: null,
};

export const tracingReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(notifyTouchStartAction, (state, { payload }) => {
      state.latestTouchStartTimestampMillis = payload.timestampMillis;
    })
    .addCase(notifyTouchSpamAction, (state, { payload }) => {
      // All four fields change together, so values of two bursts never mix.
      state.latestTouchSpamEvent = { ...payload };
    }),
);
