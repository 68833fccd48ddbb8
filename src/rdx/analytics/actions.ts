import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { EventsOfOneType } from './types';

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
