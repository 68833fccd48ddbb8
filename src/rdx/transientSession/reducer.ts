/*
 * Tracks whether a login or logout is under way and which state the sign-in gate has reached.
 * Requests raise a flag, and the success or failure that follows lowers it.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';
import { requestLogout, resetAuthStateAction, setAuthStateAction } from './actions';
import type { TransientSessionSliceState } from './types';

const initialState: TransientSessionSliceState = {
  isLoggingIn: false,
  isLoggingOut: false,
  currentAuthState: 'unset',
};

export const transientSessionStateReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(authenticateAsync.request, (state) => {
      state.isLoggingIn = true;
    })
    .addCase(logoutAsync.success, (state) => {
      // Without a logout under way, as before a restart, the gate stays where it is.
      if (state.isLoggingOut) state.currentAuthState = 'unset';
      // Cleared only after the check above has read it; the other way round, the gate would never
      // be reset here.
      state.isLoggingOut = false;
    })
    .addCase(logoutAsync.failure, (state) => {
      state.isLoggingOut = false;
    })
    .addCase(setAuthStateAction, (state, { payload }) => {
      state.currentAuthState = payload;
    })
    .addCase(resetAuthStateAction, (state) => {
      state.currentAuthState = 'unset';
    })
    .addMatcher(isAnyOf(authenticateAsync.success, authenticateAsync.failure), (state) => {
      state.isLoggingIn = false;
    })
    .addMatcher(isAnyOf(logoutAsync.request, requestLogout), (state) => {
      // Either action raises the flag, so it is already up while a requested logout has yet to
      // start.
      state.isLoggingOut = true;
    }),
);
