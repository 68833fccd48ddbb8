import { createReducer } from '@reduxjs/toolkit';
import { eventFlushCompletedAction, internalEnqueueEventsAction, moveEventsFromQueueToBatchAction } from './actions';
import type { AnalyticsSliceState } from './types';

const initialState: AnalyticsSliceState = { queueSize: 0, enqueuedEvents: [], eventBatch: { events: [] } };

/** A logout leaves the queue as it is: its events belong to the platform already. */
export const analyticsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(internalEnqueueEventsAction, (state, { payload: { events } }) => {
      if (events.length === 0) return;
      state.enqueuedEvents.push(...events);
      state.queueSize += 1;
    })
    .addCase(moveEventsFromQueueToBatchAction, (state) => {
      if (state.queueSize === 0) return;
      return { queueSize: 0, enqueuedEvents: [], eventBatch: { events: state.enqueuedEvents } };
    })
    .addCase(eventFlushCompletedAction, (state, { payload }) => {
      if (!payload.isNoOp && state.eventBatch.events.length > 0) state.eventBatch.events = [];
    });
});
