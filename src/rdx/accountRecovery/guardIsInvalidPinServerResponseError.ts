import { ApiCode } from '@/api/contract/codes';
import { HttpErrorUtils, ServerResponseError } from '@/api/http/errors';

/** The platform refused the PIN itself; any other failure says nothing about it. */
export const guardIsInvalidPinServerResponseError = (error: unknown) =>
  HttpErrorUtils.isInstanceOf<ServerResponseError>(error, ServerResponseError) &&
  (error.response.code === ApiCode.PROVIDER_APP_PIN_NOT_FOUND ||
    error.response.message === 'PROVIDER_APP_PIN_NOT_FOUND');
