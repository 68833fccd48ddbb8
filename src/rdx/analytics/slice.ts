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

/** Events that still have to be sent. Kept across restarts and logouts. */
export interface AnalyticsSliceState {
  /** The number of accepted requests since events were last moved to the batch. Each can have several events. */
  queueSize: number;
  enqueuedEvents: RestaurantAppEvent[];
  eventBatch: { events: RestaurantAppEvent[] };
}

/** Adds events to the queue if they can be accepted. */
export const requestEnqueueEventsAction = createAction<EventsOfOneType>('@analytics/REQUEST_ENQUEUE_EVENTS');
/** The events were accepted. */
export const internalEnqueueEventsAction = createAction<
  EventsOfOneType & { shouldSkipFlushDueToConnectivityIssues: boolean }
>('@analytics/ENQUEUE_EVENTS');

/** Requests an upload. `eventFlushCompletedAction` always follows. */
export const requestEventFlushAction = createAction('@analytics/REQUEST_EVENT_FLUSH');
export const moveEventsFromQueueToBatchAction = createAction('@analytics/MOVE_ENQUEUED_EVENTS_TO_BATCH');
export const sendEventBatchAsyncAction = createAsyncAction<void, unknown>('@analytics/SEND_EVENT_BATCH');
/** `isNoOp`: there was nothing to upload. */
export const eventFlushCompletedAction = createAction<{ isNoOp?: boolean }>('@analytics/EVENT_FLUSH_COMPLETED');

const initialState: AnalyticsSliceState = { queueSize: 0, enqueuedEvents: [], eventBatch: { events: [] } };

/** A logout doesn't clear the queue: its events still have to be sent. */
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
