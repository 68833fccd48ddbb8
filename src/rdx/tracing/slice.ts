/*
 * Records when a touch last started and what the last burst of touches looked like. The two
 * actions carry these facts to the reducer, which overwrites the previous record, so no history
 * builds up. The selectors read both back from the `tracing` branch of the root state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';

/** A burst of touches: staff tap repeatedly because the screen doesn't do what they want. */
interface TouchSpamEvent {
  timestampMillis: number | null;
  eventCount: number | null;
  windowSizeSeconds: number | null;
  /** The order alert that was visible at that time. */
  withOrderAlert: string | null;
}

interface TracingSliceState {
  latestTouchSpamEvent: TouchSpamEvent;
  /**
   * Null means that no touch has been recorded since the store was created.
   */
  latestTouchStartTimestampMillis: number | null;
}

export const notifyTouchStartAction = createAction<{ timestampMillis: number }>('@tracing/NOTIFY_TOUCH_START');
export const notifyTouchSpamAction = createAction<TouchSpamEvent>('@tracing/NOTIFY_TOUCH_SPAM');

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
      // The whole event is replaced, so the count, window and alert belong to the same burst.
      state.latestTouchSpamEvent = { ...payload };
    }),
);

export const selectLatestTouchSpamEvent = ({ tracing }: RootState) => tracing.latestTouchSpamEvent;

export const selectLatestTouchStartTimestampMillis = ({ tracing }: RootState) =>
  tracing.latestTouchStartTimestampMillis;
