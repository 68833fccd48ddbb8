/*
 * Reads the login and logout flags and the state of the sign-in gate from the `transientSession`
 * branch.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectIsLoggingIn = ({ transientSession }: RootState) => transientSession.isLoggingIn;

export const selectIsLoggingOut = ({ transientSession }: RootState) => transientSession.isLoggingOut;

export const selectCurrentAuthState = ({ transientSession }: RootState) => transientSession.currentAuthState;
