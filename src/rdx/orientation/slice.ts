import { createAction, createReducer } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { getDeviceType } from '@/foundation/device/deviceQueries';
import type { RootState } from '@/rdx/allReducers';

/** The screens come in two layouts; which one shows does not depend on the window's size. */
export const AppContentOrientation = { Portrait: 'portrait', Landscape: 'landscape' } as const;
export type AppContentOrientation = (typeof AppContentOrientation)[keyof typeof AppContentOrientation];

interface OrientationSliceState {
  isTablet: boolean;
  /** Absent until the start has chosen one; the content is in portrait as long. */
  appContentOrientation?: AppContentOrientation;
}

const AppOrientationActionTypes = {
  SET_APP_CURRENT_ORIENTATION: '@orientation/SET_APP_CURRENT_ORIENTATION',
} as const;

export const setAppContentOrientationAction = createAction<{ orientation: AppContentOrientation }>(
  AppOrientationActionTypes.SET_APP_CURRENT_ORIENTATION,
);

// A desktop window turns as freely as a tablet: its shape is up to whoever uses it.
const createInitialState = (): OrientationSliceState => ({ isTablet: ['tablet', 'desktop'].includes(getDeviceType()) });

export const orientationReducer = createReducer(createInitialState, (builder) =>
  builder.addCase(setAppContentOrientationAction, (state, { payload }) => {
    state.appContentOrientation = payload.orientation;
  }),
);

export const selectAppContentOrientation = ({ orientation }: RootState) => orientation.appContentOrientation;

export const selectIsTablet = ({ orientation }: RootState) => orientation.isTablet;

/** By this, and not by the window's size, a screen chooses between its two layouts. */
export const useIsAppContentOrientationLandscape = () =>
  useSelector(selectAppContentOrientation) === AppContentOrientation.Landscape;

export const useIsTablet = () => useSelector(selectIsTablet);
