/*
 * Appends shared query parameters to a request before handing it to the next step.
 */
import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';

/** Adds what goes with every request. */
export class HttpInterceptorStandardRequest implements HttpInterceptor {
  constructor(private readonly getStandardRequestParams: () => object) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    // The function is called for each request, so changing values are read afresh.
    request.appendQueryParams(this.getStandardRequestParams());
    return next(request);
  }
}
