import { createAction } from '@reduxjs/toolkit';

/** Starts the checks for due work, or starts them anew. */
export const runRecurrentTasksAction = createAction('@tasks/RUN_RECURRENT_TASKS');
