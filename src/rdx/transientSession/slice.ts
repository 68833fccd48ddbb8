import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';
import type { AuthState } from '@/rdx/session/types';

/** What goes on around the session at this moment; every start begins anew. */
interface TransientSessionSliceState {
  isLoggingIn: boolean;
  isLoggingOut: boolean;
  /** Set by the sign-in gate. */
  currentAuthState: AuthState;
}

/** Signs out whoever is signed in, then restarts the app. */
export const logoutAndRestartAppAction = createAction('@session/LOGOUT_AND_RESTART_APP');

export const setAuthStateAction = createAction<AuthState>('@session/SET_AUTH_STATE');

/** Somebody types at the login screen. */
export const loginTypedAction = createAction('@session/LOGIN_TYPED');

const resetAuthStateAction = createAction('@session/RESET_AUTH_STATE');

/** Sends what the analytics still hold, then logs out. */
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
      // Without a logout under way, as before a restart, the gate stays where it is.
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
