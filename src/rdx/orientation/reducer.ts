import { createReducer } from '@reduxjs/toolkit';
import { getDeviceType } from '@/foundation/device/deviceQueries';
import { setAppContentOrientationAction } from './actions';
import type { OrientationSliceState } from './types';

// A desktop window turns as freely as a tablet: its shape is up to whoever uses it.
const createInitialState = (): OrientationSliceState => ({ isTablet: ['tablet', 'desktop'].includes(getDeviceType()) });

export const orientationReducer = createReducer(createInitialState, (builder) =>
  builder.addCase(setAppContentOrientationAction, (state, { payload }) => {
    state.appContentOrientation = payload.orientation;
  }),
);
