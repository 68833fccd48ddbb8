import type { AuthState } from '@/rdx/session/types';

/** What goes on around the session at this moment; every start begins anew. */
export interface TransientSessionSliceState {
  isLoggingIn: boolean;
  isLoggingOut: boolean;
  /** Set by the sign-in gate. */
  currentAuthState: AuthState;
}
