import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';

interface SnackBarSliceState {
  /** The visible text; null while there is none. */
  message: string | null;
}

/** Shows the text for this many milliseconds. */
export const showSnackBar = createAction<{ message: string; timeoutMs: number }>('@snackbar/SHOW_SNACKBAR');
// Unlike the other type, this one has a capital in its prefix.
export const hideSnackBar = createAction('@snackBar/HIDE_SNACKBAR');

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

export const selectSnackBarMessage = ({ snackBar }: RootState) => snackBar.message;
