import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { FlowBranches, SessionType } from '@/rdx/sessionFlows/types';

/** The progress of the sign-in. */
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
  /** Valid as long as the session. The app exchanges it for access tokens. */
  refreshToken: string;
  /** Sent with every request. Valid for about an hour. */
  accessToken: string;
}

/** The part of an error that is stored. */
export interface SessionError {
  name: string;
  message: string;
}

export interface CredentialsSessionState extends Partial<SessionTokens> {
  /** State of the last sign-in or restore. */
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
  /** Sent with every request and every app-log record. */
  sessionId?: string;
  /** After a restart, the app polls for the orders of these providers until the platform has sent the current ones. */
  providerIds?: number[];
  /** The platform needs it to find the account's orders. Each poll sends it in a header. */
  cityId?: number;
  /** How the user signed in, if there are several ways. */
  activeSessionType?: SessionType;
}

/** The signed-in account. Kept across restarts. */
export interface SessionSliceState extends FlowBranches {
  credentials: CredentialsSessionState;
  generic: GenericSessionState;
}
