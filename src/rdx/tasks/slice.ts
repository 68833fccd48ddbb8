import { createAction, createReducer } from '@reduxjs/toolkit';

/** Starts the checks for due work, or starts them anew. */
export const runRecurrentTasksAction = createAction('@tasks/RUN_RECURRENT_TASKS');

interface TasksSliceState {
  isRunning: boolean;
}

const initialState: TasksSliceState = { isRunning: false };

export const tasksReducer = createReducer(initialState, (builder) =>
  builder.addCase(runRecurrentTasksAction, (state) => {
    state.isRunning = true;
  }),
);
