/*
 * Reads the touch records from the `tracing` branch of the root state; fields are null before the
 * first event.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectLatestTouchSpamEvent = ({ tracing }: RootState) => tracing.latestTouchSpamEvent;

export const selectLatestTouchStartTimestampMillis = ({ tracing }: RootState) =>
  tracing.latestTouchStartTimestampMillis;
