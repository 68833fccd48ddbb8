import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';
import type { AuthState } from '@/rdx/session/types';

/** The current state of signing in and out. It isn't kept across restarts. */
interface TransientSessionSliceState {
  isLoggingIn: boolean;
  isLoggingOut: boolean;
  /** Set by the sign-in gate. */
  currentAuthState: AuthState;
}

/** Signs out, then restarts the app. */
export const logoutAndRestartAppAction = createAction('@session/LOGOUT_AND_RESTART_APP');

export const setAuthStateAction = createAction<AuthState>('@session/SET_AUTH_STATE');

/** Dispatched when staff type on the login screen. */
export const loginTypedAction = createAction('@session/LOGIN_TYPED');

/** Currently never dispatched. */
const resetAuthStateAction = createAction('@session/RESET_AUTH_STATE');

/** Sends the remaining analytics events, then logs out. */
export const requestLogout = createAction<{ shouldResetToken: boolean }>('@session/REQUEST_LOGOUT');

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
      // Without a pending logout, as before a restart, the sign-in gate keeps its state.
      if (state.isLoggingOut) state.currentAuthState = 'unset';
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
      state.isLoggingOut = true;
    }),
);

export const selectIsLoggingIn = ({ transientSession }: RootState) => transientSession.isLoggingIn;

export const selectIsLoggingOut = ({ transientSession }: RootState) => transientSession.isLoggingOut;

export const selectCurrentAuthState = ({ transientSession }: RootState) => transientSession.currentAuthState;
