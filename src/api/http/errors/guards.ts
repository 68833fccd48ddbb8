import { ApiCode, type ApiCodeName } from '@/api/contract/codes';
import { HttpErrorUtils } from './HttpErrorUtils';
import {
  AuthTokenExpiredError,
  EntityNotFoundError,
  HttpStatusError,
  MissingPermissionsError,
  NonTarvResponseError,
  ServerResponseError,
  ValidationError,
} from './replyErrors';
import { HttpRequestError } from './transportErrors';

const replyErrors = [
  ServerResponseError,
  HttpStatusError,
  AuthTokenExpiredError,
  EntityNotFoundError,
  MissingPermissionsError,
  ValidationError,
  NonTarvResponseError,
];

/** True when there was no response. */
export const isHttpClientRequestError = (error: unknown): error is HttpRequestError =>
  HttpErrorUtils.isInstanceOf(error, HttpRequestError);

/** True when the platform itself rejected the request for this reason. Either the code or the name has to match. */
export const isPlatformError = (error: unknown, reason: ApiCodeName) =>
  HttpErrorUtils.isInstanceOf<ServerResponseError>(error, ServerResponseError) &&
  (error.response.code === ApiCode[reason] || error.response.message === reason);

/** True when the response was an error. Some of these errors have it as `response`. */
export const isHttpClientResponseError = (error: unknown): error is Error & { response?: unknown } =>
  replyErrors.some((errorClass) => HttpErrorUtils.isInstanceOf<Error>(error, errorClass));
