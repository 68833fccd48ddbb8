import { createAction } from '@reduxjs/toolkit';

/** Asks for an upload; whoever does may wait for the completion, which always comes. */
export const requestEventFlushAction = createAction('@analytics/REQUEST_EVENT_FLUSH');
/** `isNoOp`: there was nothing to upload. */
export const eventFlushCompletedAction = createAction<{ isNoOp?: boolean }>('@analytics/EVENT_FLUSH_COMPLETED');
