import { NamedError } from './HttpErrorUtils';

/** There was no response. The request may or may not have reached the platform. */
export class HttpRequestError extends NamedError {
  getClassName(): string {
    return 'HttpRequestError';
  }
}

/** The response wasn't complete within the timeout. */
export class HttpRequestAbortError extends HttpRequestError {
  override getClassName() {
    return 'HttpRequestAbortError';
  }
}

/** The connection failed, or broke before the response was complete. */
export class HttpRequestNetworkError extends HttpRequestError {
  override getClassName() {
    return 'HttpRequestNetworkError';
  }
}

/** There was a response, but it can't be used. */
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
