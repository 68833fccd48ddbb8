import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import type { StandardRequestStrategy } from '../Strategies';

export class HttpInterceptorStandardRequest implements HttpInterceptor {
  constructor(private readonly strategy: StandardRequestStrategy) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    request.appendQueryParams(this.strategy.getStandardRequest());
    return next(request);
  }
}
