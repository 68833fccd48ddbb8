import { createReducer } from '@reduxjs/toolkit';
import type { AnalyticsSliceState } from './types';

const initialState: AnalyticsSliceState = { queueSize: 0, enqueuedEvents: [], eventBatch: { events: [] } };

export const analyticsReducer = createReducer(initialState, () => {});
