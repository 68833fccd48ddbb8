import { createReducer } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/actions';
import { closeRightDrawerAction, openRightDrawerAction } from './actions';
import type { NavigationSliceState } from './types';

const initialState: NavigationSliceState = { isRightDrawerOpen: false };

export const navigationReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(openRightDrawerAction, (state) => {
      state.isRightDrawerOpen = true;
    })
    .addCase(closeRightDrawerAction, (state) => {
      state.isRightDrawerOpen = false;
    })
    .addCase(cleanupStoreAction, () => initialState),
);
