import { createAction, createReducer } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { getDeviceType } from '@/foundation/device/deviceQueries';
import type { RootState } from '@/rdx/allReducers';

/** The two layouts of the screens. The choice doesn't depend on the size of the window. */
export const AppContentOrientation = { Portrait: 'portrait', Landscape: 'landscape' } as const;
export type AppContentOrientation = (typeof AppContentOrientation)[keyof typeof AppContentOrientation];

interface OrientationSliceState {
  isTablet: boolean;
  /** Undefined until the app has chosen a layout at the start. Screens use the portrait layout until then. */
  appContentOrientation?: AppContentOrientation;
}

const AppOrientationActionTypes = {
  SET_APP_CURRENT_ORIENTATION: '@orientation/SET_APP_CURRENT_ORIENTATION',
} as const;

export const setAppContentOrientationAction = createAction<{ orientation: AppContentOrientation }>(
  AppOrientationActionTypes.SET_APP_CURRENT_ORIENTATION,
);

// Desktops count as tablets, because their windows can have any shape.
const createInitialState = (): OrientationSliceState => ({ isTablet: ['tablet', 'desktop'].includes(getDeviceType()) });

export const orientationReducer = createReducer(createInitialState, (builder) =>
  builder.addCase(setAppContentOrientationAction, (state, { payload }) => {
    state.appContentOrientation = payload.orientation;
  }),
);

export const selectAppContentOrientation = ({ orientation }: RootState) => orientation.appContentOrientation;

export const selectIsTablet = ({ orientation }: RootState) => orientation.isTablet;

/** Screens use this to choose between their two layouts, not the size of the window. */
export const useIsAppContentOrientationLandscape = () =>
  useSelector(selectAppContentOrientation) === AppContentOrientation.Landscape;

export const useIsTablet = () => useSelector(selectIsTablet);
