import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { FlowBranches, SessionType } from '@/rdx/sessionFlows/types';

/** Where the sign-in gate stands. */
export const AuthState = {
  unset: 'unset',
  waiting: 'waiting',
  authorized: 'authorized',
  unauthorized: 'unauthorized',
  failed: 'failed',
  ready: 'ready',
} as const;
export type AuthState = keyof typeof AuthState;

export interface Credentials {
  username: string;
  password: string;
}

export interface SessionTokens {
  /** Lasts as long as the session, and is traded for access tokens. */
  refreshToken: string;
  /** Goes with every request; good for about an hour. */
  accessToken: string;
}

/** The part of an error that is stored. */
export interface SessionError {
  name: string;
  message: string;
}

export interface CredentialsSessionState extends Partial<SessionTokens> {
  /** How the last sign-in or restore is doing. */
  authRequestState: NetworkRequestState;
  /** Why the last sign-in failed. */
  authError?: SessionError;
  /** Why the last restore failed. */
  abortAuthError?: SessionError;
}

export type AccountId = number | string | null;

export interface GenericSessionState {
  /** Milliseconds of the device clock. */
  userActivityTimestamp: number;
  userId?: AccountId;
  /** Goes with every request and every app-log record. */
  sessionId?: string;
  /** Orders are polled for these after a restart until the platform sends the providers. */
  providerIds?: number[];
  /** The platform finds the account's orders by it, so that each poll sends it in a header. */
  cityId?: number;
  /** How the user signed in, where there are several ways. */
  activeSessionType?: SessionType;
}

/** The signed-in account. Kept across restarts. */
export interface SessionSliceState extends FlowBranches {
  credentials: CredentialsSessionState;
  generic: GenericSessionState;
}
