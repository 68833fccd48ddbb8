import { ApiCode } from '@/api/contract/codes';

/** Of all errors, only the platform's own refusal carries its reply, and with it a code. */
const codeOf = (error: unknown) => {
  const { response } = (error ?? {}) as { response?: { code?: unknown } | null };
  return response?.code;
};

/** True when the platform itself said no: anything else may be over in a minute. */
export const isRefusal = (error: unknown) => codeOf(error) !== undefined;

/** True when the platform no longer takes the refresh token: staff have to sign in again. */
export const isInvalidRefreshTokenError = (error: unknown) => {
  const code = codeOf(error);
  return code === ApiCode.REFRESH_TOKEN_INVALID || code === ApiCode.INVALID_REQUEST;
};
