import type { Credentials } from '@/rdx/session/types';
import type {
  Confirmation,
  PhoneUserRecord,
  PhoneVerificationMethod,
  UserRecord,
  VerificationResult,
} from '@/rdx/sessionFlows/types';

interface RefreshTokenReply {
  refresh_token: string;
}

/** The requests of every session that has a refresh token. */
export interface TokenRequests {
  getAccessToken(body: { refresh_token: string }): Promise<{ access_token: string }>;
  logout(body: { refresh_token: string }): Promise<unknown>;
}

export interface CredentialsSessionDependencies {
  credentialsAuth: TokenRequests & { getRefreshToken(credentials: Credentials): Promise<RefreshTokenReply> };
}

interface TokenAuth extends TokenRequests {
  /** `proof` is the payload of the sign-in action. */
  getRefreshToken(proof: unknown): Promise<RefreshTokenReply>;
}

export interface PhoneAuth extends TokenRequests {
  startAuthentication(body: { phone: string }): Promise<{ verification_code_hash_token: string }>;
  confirmAuthentication(body: {
    phone: string;
    verification_code_hash_token: string;
    verification_code: string;
  }): Promise<RefreshTokenReply>;
  sendCodeThroughVoice(body: { phone: string; verification_code_hash_token: string }): Promise<unknown>;
}

/** Functions that a platform doesn't support are left out. */
export interface BasicAuth {
  /** Used when the session has no device id. */
  deviceId: string;
  requestLogin(phone: string, deviceId: string): Promise<unknown>;
  verifyLogin(phone: string, deviceId: string, code: string): Promise<UserRecord>;
  identifyUserByPhone(phone: string, deviceId: string): Promise<UserRecord>;
  startVerification?(
    phone: string,
    deviceId: string,
    method: PhoneVerificationMethod,
    androidHashString?: string,
    deviceToken?: string,
  ): Promise<VerificationResult>;
  confirmVerification?(phone: string, password: string, code: string): Promise<Confirmation>;
  signup?(body: {
    phone_number: string;
    password: string;
    email?: string;
    bypass_duplicated_email_check: boolean;
    registration_code: string;
  }): Promise<{ auth: PhoneUserRecord & { phone: string } }>;
  logout?(phone: string, deviceId: string): Promise<unknown>;
  /** Whether a user who could not be identified has to sign in again. */
  shouldCallIdentifyUserFailureAction?(error: unknown): Promise<boolean>;
}

/** The app only provides the first member. Code that adds the other ways to sign in provides theirs. */
export interface SessionDependencies extends CredentialsSessionDependencies {
  tokenAuth?: TokenAuth;
  phoneAuth?: PhoneAuth;
  basicAuth?: BasicAuth;
}
