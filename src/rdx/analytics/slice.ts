import { createAction, createReducer } from '@reduxjs/toolkit';
import type { AnalyticsEvent, DeviceProperties } from '@/api/contract/records/analyticsEvents';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { RootState } from '@/rdx/allReducers';

/** One event as it is queued and uploaded. */
export type RestaurantAppEvent = AnalyticsEvent & { device_properties: DeviceProperties };

interface EventsOfOneType {
  eventType: string;
  events: RestaurantAppEvent[];
}

/** Events on their way to the platform. Kept across restarts and logouts. */
export interface AnalyticsSliceState {
  /** Admitted requests since the last move to the batch; each may bring several events. */
  queueSize: number;
  enqueuedEvents: RestaurantAppEvent[];
  eventBatch: { events: RestaurantAppEvent[] };
}

/** The only way into the queue. */
export const requestEnqueueEventsAction = createAction<EventsOfOneType>('@analytics/REQUEST_ENQUEUE_EVENTS');
/** The request was admitted. */
export const internalEnqueueEventsAction = createAction<
  EventsOfOneType & { shouldSkipFlushDueToConnectivityIssues: boolean }
>('@analytics/ENQUEUE_EVENTS');

/** Asks for an upload; whoever does may wait for the completion, which always comes. */
export const requestEventFlushAction = createAction('@analytics/REQUEST_EVENT_FLUSH');
export const moveEventsFromQueueToBatchAction = createAction('@analytics/MOVE_ENQUEUED_EVENTS_TO_BATCH');
export const sendEventBatchAsyncAction = createAsyncAction<void, unknown>('@analytics/SEND_EVENT_BATCH');
/** `isNoOp`: there was nothing to upload. */
export const eventFlushCompletedAction = createAction<{ isNoOp?: boolean }>('@analytics/EVENT_FLUSH_COMPLETED');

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

export const selectQueueSize = ({ analytics }: RootState) => analytics.queueSize;

export const selectEventBatch = ({ analytics }: RootState) => analytics.eventBatch.events;
