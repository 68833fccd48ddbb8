import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';

/** Tells the platform by a header which city the request is about. */
export class HttpInterceptorHeaderSharding implements HttpInterceptor {
  constructor(private readonly getShardKey: () => number) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const key = this.getShardKey();
    if (request.operation.isSharded && key) request.appendHeaders({ 'X-Shard-Key': String(key) });
    return next(request);
  }
}
