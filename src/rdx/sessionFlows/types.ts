import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { AccountId, CredentialsSessionState, SessionError, SessionTokens } from '@/rdx/session/types';

/** How the code for a phone number comes. */
export const PhoneVerificationMethod = { SMS: 'sms', VOICE: 'voice' } as const;
export type PhoneVerificationMethod = (typeof PhoneVerificationMethod)[keyof typeof PhoneVerificationMethod];

/** What a right code leads to. */
export const ConfirmVerificationResponseType = {
  AUTH: 'auth',
  EXTRA_VERIFICATION_NEEDED: 'extra_verification_needed',
  SIGNUP_NEEDED: 'signup_needed',
} as const;
export type ConfirmVerificationResponseType =
  (typeof ConfirmVerificationResponseType)[keyof typeof ConfirmVerificationResponseType];

export interface UserRecord {
  id?: AccountId;
}

export interface PhoneUserRecord extends UserRecord {
  phone?: string;
}

export interface VerificationResult {
  /** The number as the platform writes it. */
  normalised_phone_number?: string;
}

/** What a confirmed code tells; `auth` only when it signed the user in. */
export interface Confirmation {
  type: ConfirmVerificationResponseType;
  auth?: PhoneUserRecord;
}

/** A code sent to a phone is traded for a refresh token. */
export interface PhoneSessionState extends Partial<SessionTokens> {
  phone?: string;
  /** Ties the code to the request that had it sent. */
  verificationCodeHashToken?: string;
  authError?: SessionError;
}

/** A phone number, verified by a code, signs every request together with an id that this device made up. */
export interface BasicSessionState {
  authToken: string | null;
  phone: string | null;
  /** Serves as the password. */
  deviceId: string | null;
  code: string | null;
  identifyUserNetworkState: NetworkRequestState;
  confirmVerificationNetworkState: NetworkRequestState;
  authError?: SessionError;
}

/** What a host that mounts the further ways to sign in adds to the session. */
export interface FlowBranches {
  token?: CredentialsSessionState;
  phone?: PhoneSessionState;
  basic?: BasicSessionState;
}

export type SessionType = 'credentials' | keyof FlowBranches;
