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

/** What every session that holds a refresh token asks of the platform. */
export interface TokenTrade {
  getAccessToken(body: { refresh_token: string }): Promise<{ access_token: string }>;
  logout(body: { refresh_token: string }): Promise<unknown>;
}

export interface CredentialsSessionDependencies {
  credentialsAuth: TokenTrade & { getRefreshToken(credentials: Credentials): Promise<RefreshTokenReply> };
}

interface TokenAuth extends TokenTrade {
  /** Takes whatever the sign-in was asked with. */
  getRefreshToken(proof: unknown): Promise<RefreshTokenReply>;
}

export interface PhoneAuth extends TokenTrade {
  startAuthentication(body: { phone: string }): Promise<{ verification_code_hash_token: string }>;
  confirmAuthentication(body: {
    phone: string;
    verification_code_hash_token: string;
    verification_code: string;
  }): Promise<RefreshTokenReply>;
  sendCodeThroughVoice(body: { phone: string; verification_code_hash_token: string }): Promise<unknown>;
}

/** What a platform doesn't offer is left out. */
export interface BasicAuth {
  /** Names the device where the session holds no id. */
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

/** The app itself gives the first alone; a host that mounts the other ways to sign in gives theirs too. */
export interface SessionDependencies extends CredentialsSessionDependencies {
  tokenAuth?: TokenAuth;
  phoneAuth?: PhoneAuth;
  basicAuth?: BasicAuth;
}
