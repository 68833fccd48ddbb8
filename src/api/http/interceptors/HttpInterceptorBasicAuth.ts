/*
 * Signs requests whose operation asks for the BASIC strategy, and passes all others on unchanged.
 */
import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import type { BasicAuthStrategy } from '../Strategies';

export class HttpInterceptorBasicAuth implements HttpInterceptor {
  constructor(private readonly strategy: BasicAuthStrategy) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const { enabled, strategy } = request.meta.auth;
    // Becomes false, undefined or empty when there is nothing to sign with; the request then goes
    // out without the header.
    const token = enabled && strategy === 'BASIC' && this.strategy.getAuthToken();
    if (token) request.appendHeaders({ Authorization: `Basic ${token}` });
    return next(request);
  }
}
