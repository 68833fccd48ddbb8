import { createAction } from '@reduxjs/toolkit';
import type { AuthState } from '@/rdx/session/types';

/** Signs out whoever is signed in, then restarts the app. */
export const logoutAndRestartAppAction = createAction('@session/LOGOUT_AND_RESTART_APP');

export const setAuthStateAction = createAction<AuthState>('@session/SET_AUTH_STATE');

/** Somebody types at the login screen. */
export const loginTypedAction = createAction('@session/LOGIN_TYPED');

export const resetAuthStateAction = createAction('@session/RESET_AUTH_STATE');

/** Sends what the analytics still hold, then logs out. */
export const requestLogout = createAction<{ shouldResetToken: boolean }>('@session/REQUEST_LOGOUT');
