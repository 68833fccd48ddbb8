/*
 * Provides the start action that `delayedTasksEpic` listens for, and a reducer that remembers the
 * start.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

/** Starts or restarts the checks for due tasks. */
export const runRecurrentTasksAction = createAction('@tasks/RUN_RECURRENT_TASKS');

interface TasksSliceState {
  isRunning: boolean;
}

const initialState: TasksSliceState = { isRunning: false };

export const tasksReducer = createReducer(initialState, (builder) =>
  builder.addCase(runRecurrentTasksAction, (state) => {
    // Repeated starts leave the state as it is, though each restarts the interval.
    state.isRunning = true;
  }),
);
