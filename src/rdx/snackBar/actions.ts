import { createAction } from '@reduxjs/toolkit';

/** The message is shown as it is, for so many milliseconds. */
export const showSnackBar = createAction<{ message: string; timeoutMs: number }>('@snackbar/SHOW_SNACKBAR');
// Unlike the other type, this one has a capital in its prefix.
export const hideSnackBar = createAction('@snackBar/HIDE_SNACKBAR');
