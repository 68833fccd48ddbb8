import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import type { ShardingStrategy } from '../Strategies';

/** Tells the platform by a header which city the request is about. */
export class HttpInterceptorHeaderSharding implements HttpInterceptor {
  constructor(private readonly strategy: ShardingStrategy) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (request.meta.sharding.enabled) request.appendHeaders({ 'X-Shard-Key': String(this.strategy.getShardKey()) });
    return next(request);
  }
}
