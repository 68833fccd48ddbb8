import { createAction } from '@reduxjs/toolkit';

/** Merges the payload into the `flags` slice. The flags service dispatches it after every sync. */
export const setFlagsAction = createAction<object>('@@FLAG/SET_FLAGS');
