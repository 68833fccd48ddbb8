import { createAction } from '@reduxjs/toolkit';
import { type AsyncAction, createAsyncAction } from '@/foundation/actions/createAsyncAction';
import { hideValue } from '@/foundation/masking/hideValue';
import { createSessionAsyncAction, typed } from '@/rdx/session/actions';
import type { SessionTokens } from '@/rdx/session/types';
import type { Confirmation, PhoneUserRecord, UserRecord, VerificationResult } from './types';

const hideTexts = (secret: unknown) => {
  if (typeof secret === 'string') hideValue(secret);
  else if (typeof secret === 'object' && secret) Object.values(secret).forEach(hideTexts);
};

/** Returns the same actions, but masks the secrets of the request in every log, before it is dispatched. */
const withMaskedSecrets = <Request, Success>(
  actions: AsyncAction<Request, Success, unknown>,
  readSecret: (request: Request) => unknown,
) => ({
  ...actions,
  request: createAction(actions.request.type, (payload: Request) => {
    hideTexts(readSecret(payload));
    return { payload };
  }),
});

/** For signing in with a token of another system. */
export const TokenAuthActions = {
  exchangeTokenAsync: withMaskedSecrets(
    createSessionAsyncAction<unknown, SessionTokens>('TOKEN_AUTH'),
    (proof) => proof,
  ),
};

interface RequestedCode {
  phone: string;
  verificationCodeHashToken: string;
}

/** For signing in with a code that is sent by text message or call. */
export const PhoneAuthActions = {
  /** The payload is the phone number. */
  phoneAuthRequestCodeAsync: createSessionAsyncAction<string, RequestedCode>('PHONE_AUTH_REQUEST_CODE'),
  /** The payload is the code. */
  phoneAuthConfirmCodeAsync: withMaskedSecrets(
    createSessionAsyncAction<string, SessionTokens>('PHONE_AUTH_CONFIRM_CODE'),
    (code) => code,
  ),
  phoneAuthVoiceCallAsync: createSessionAsyncAction<void, void>('PHONE_AUTH_VOICE_CALL'),
};

const createBasicAsyncAction = <Request, Success>(name: string) =>
  createAsyncAction<Request, Success>(typed(`BASIC_AUTH_${name}`));

const logoutAsync = createBasicAsyncAction<void, void>('LOGOUT');

/** For sessions in which each request is signed with a phone number and the id that was verified for it. */
export const BasicAuthActions = {
  /** `deviceId` is the id that signs the requests of this number. */
  phoneChanged: createAction(
    typed('BASIC_AUTH_PHONE_CHANGED'),
    (payload: { normalizedPhoneNumber: string; deviceId?: string }) => {
      hideValue(payload.deviceId ?? '');
      return { payload };
    },
  ),
  identifyUserAbort: createAction<{ shouldResetState: boolean }>(typed('BASIC_AUTH_IDENTIFY_USER_ABORT')),
  requestLogin: createBasicAsyncAction<{ phone: string }, { loginResult: unknown; deviceId: string }>('REQUEST_LOGIN'),
  startVerificationAsync: createBasicAsyncAction<
    { phone: string; android_hash_string?: string; device_token?: string },
    { verificationResult: VerificationResult; deviceId: string }
  >('START_VERIFICATION'),
  verifyLoginAsync: withMaskedSecrets(
    createBasicAsyncAction<{ code: string }, { verifyResponse: UserRecord; deviceId: string; phone: string }>(
      'VERIFY_LOGIN',
    ),
    ({ code }) => code,
  ),
  identifyUserAsync: createBasicAsyncAction<void, UserRecord>('IDENTIFY_USER'),
  confirmVerificationAsync: withMaskedSecrets(
    createBasicAsyncAction<{ code: string }, Confirmation & { code: string; password: string; phone: string }>(
      'CONFIRM_VERIFICATION',
    ),
    ({ code }) => code,
  ),
  signupAsyncAction: withMaskedSecrets(
    createBasicAsyncAction<
      { registrationCode: string; email?: string },
      { auth: PhoneUserRecord & { phone: string }; password: string; code: string }
    >('SIGNUP'),
    ({ registrationCode }) => registrationCode,
  ),
  logoutAsync,
  logoutAction: logoutAsync.request,
};
