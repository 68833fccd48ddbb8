import { createAction, type PayloadActionCreator } from '@reduxjs/toolkit';

/** The three actions of one asynchronous operation. */
export interface AsyncAction<Request, Success, Failure> {
  request: PayloadActionCreator<Request>;
  success: PayloadActionCreator<Success>;
  failure: PayloadActionCreator<Failure>;
}

/** `@app/FETCH` gives actions typed `@app/FETCH_START`, `@app/FETCH_SUCCESS` and `@app/FETCH_FAILURE`. */
export const createAsyncAction = <Request = void, Success = void, Failure = unknown>(
  type: string,
  requestSuffix = '_START',
): AsyncAction<Request, Success, Failure> => ({
  request: createAction<Request>(`${type}${requestSuffix}`),
  success: createAction<Success>(`${type}_SUCCESS`),
  failure: createAction<Failure>(`${type}_FAILURE`),
});
