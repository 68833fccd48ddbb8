import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { AccountId, CredentialsSessionState, SessionError, SessionTokens } from '@/rdx/session/types';

/** How the code is sent to a phone number. */
export const PhoneVerificationMethod = { SMS: 'sms', VOICE: 'voice' } as const;
export type PhoneVerificationMethod = (typeof PhoneVerificationMethod)[keyof typeof PhoneVerificationMethod];

/** What follows after a correct code. */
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
  /** The number in the platform's format. */
  normalised_phone_number?: string;
}

/** The response to a correct code. `auth` is only set if the user is signed in. */
export interface Confirmation {
  type: ConfirmVerificationResponseType;
  auth?: PhoneUserRecord;
}

/** A session that begins with a code sent to a phone, which is exchanged for a refresh token. */
export interface PhoneSessionState extends Partial<SessionTokens> {
  phone?: string;
  /** Connects the code to the request for it. */
  verificationCodeHashToken?: string;
  authError?: SessionError;
}

/** A session in which each request is signed with a verified phone number and an id that this device has generated. */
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

/** The parts that apps with further ways to sign in add to the session. */
export interface FlowBranches {
  token?: CredentialsSessionState;
  phone?: PhoneSessionState;
  basic?: BasicSessionState;
}

export type SessionType = 'credentials' | keyof FlowBranches;
