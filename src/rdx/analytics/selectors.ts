import type { RootState } from '@/rdx/allReducers';

export const selectQueueSize = ({ analytics }: RootState) => analytics.queueSize;

export const selectEventBatch = ({ analytics }: RootState) => analytics.eventBatch.events;
