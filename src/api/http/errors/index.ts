// What callers need to tell one failed request from another.
export { isHttpClientRequestError, isHttpClientResponseError, saysPlatform } from './guards';
export { HttpErrorUtils } from './HttpErrorUtils';
export { AuthTokenExpiredError, HttpStatusError, NonTarvResponseError, ServerResponseError } from './replyErrors';
export { HttpRequestAbortError, HttpRequestNetworkError } from './transportErrors';
