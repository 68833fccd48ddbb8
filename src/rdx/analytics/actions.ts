import { createAction } from '@reduxjs/toolkit';
import type { EventsOfOneType } from './types';

/** The only way into the queue. */
export const requestEnqueueEventsAction = createAction<EventsOfOneType>('@analytics/REQUEST_ENQUEUE_EVENTS');

/** Asks for an upload; whoever does may wait for the completion, which always comes. */
export const requestEventFlushAction = createAction('@analytics/REQUEST_EVENT_FLUSH');
/** `isNoOp`: there was nothing to upload. */
export const eventFlushCompletedAction = createAction<{ isNoOp?: boolean }>('@analytics/EVENT_FLUSH_COMPLETED');
