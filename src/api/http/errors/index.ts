// For callers that distinguish between failed requests.
export { isHttpClientRequestError, isHttpClientResponseError, isPlatformError } from './guards';
export { HttpErrorUtils } from './HttpErrorUtils';
export { AuthTokenExpiredError, HttpStatusError, NonTarvResponseError, ServerResponseError } from './replyErrors';
export { HttpRequestAbortError, HttpRequestNetworkError } from './transportErrors';
