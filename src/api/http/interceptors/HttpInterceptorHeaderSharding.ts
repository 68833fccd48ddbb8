import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';

/** Tells the platform by a header which city the request is about. */
export class HttpInterceptorHeaderSharding implements HttpInterceptor {
  constructor(private readonly getShardKey: () => number) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (request.operation.isSharded) request.appendHeaders({ 'X-Shard-Key': String(this.getShardKey()) });
    return next(request);
  }
}
