import { createReducer } from '@reduxjs/toolkit';
import { hideSnackBar, showSnackBar } from './actions';
import type { SnackBarSliceState } from './types';

const initialState: SnackBarSliceState = { message: null };

export const snackBarReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(showSnackBar, (state, { payload }) => {
      state.message = payload.message;
    })
    .addCase(hideSnackBar, (state) => {
      state.message = null;
    }),
);
