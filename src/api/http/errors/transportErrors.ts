import { NamedError } from './HttpErrorUtils';

/** No reply came: the request may or may not have reached the platform. */
export class HttpRequestError extends NamedError {
  getClassName(): string {
    return 'HttpRequestError';
  }
}

/** The reply was not complete in time. */
export class HttpRequestAbortError extends HttpRequestError {
  override getClassName() {
    return 'HttpRequestAbortError';
  }
}

/** The connection could not be made, or broke before the reply was complete. */
export class HttpRequestNetworkError extends HttpRequestError {
  override getClassName() {
    return 'HttpRequestNetworkError';
  }
}

/** A reply came that cannot be used, whatever it says. */
export class HttpResponseError extends NamedError {
  getClassName(): string {
    return 'HttpResponseError';
  }
}

export class HttpResponseBodyParseError extends HttpResponseError {
  override getClassName() {
    return 'HttpResponseBodyParseError';
  }
}
