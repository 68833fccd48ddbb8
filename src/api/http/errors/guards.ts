import { HttpRequestError } from './HttpClientError';
import { HttpErrorUtils } from './HttpErrorUtils';
import { HttpResponseErrorTarvServer } from './HttpResponseErrorTarvServer';
import { NonTarvResponseError } from './NonTarvResponseError';

const responseErrors = [...Object.values(HttpResponseErrorTarvServer), NonTarvResponseError];

/** True when no reply came at all. */
export const isHttpClientRequestError = (error: unknown): error is HttpRequestError =>
  HttpErrorUtils.isInstanceOf(error, HttpRequestError);

/** True when a reply came and it says no. Some of these errors carry it as `response`. */
export const isHttpClientResponseError = (error: unknown): error is Error & { response?: unknown } =>
  responseErrors.some((errorClass) => HttpErrorUtils.isInstanceOf<Error>(error, errorClass));
