import { createAction } from '@reduxjs/toolkit';

/** Lays the payload over the `flags` slice. The flags service itself sends it, after every sync. */
export const setFlagsAction = createAction<object>('@@FLAG/SET_FLAGS');
