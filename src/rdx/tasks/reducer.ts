/*
 * Records that the checks for due tasks were started; no case here sets the flag back to false.
 */
import { createReducer } from '@reduxjs/toolkit';
import { runRecurrentTasksAction } from './actions';

interface TasksSliceState {
  isRunning: boolean;
}

const initialState: TasksSliceState = { isRunning: false };

export const tasksReducer = createReducer(initialState, (builder) =>
  builder.addCase(runRecurrentTasksAction, (state) => {
    state.isRunning = true;
  }),
);
