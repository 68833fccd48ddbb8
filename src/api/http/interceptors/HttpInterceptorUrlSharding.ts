import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import type { ShardingStrategy } from '../Strategies';

/** Tells the platform by the query which city the request is about. */
export class HttpInterceptorUrlSharding implements HttpInterceptor {
  constructor(private readonly strategy: ShardingStrategy) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (request.meta.sharding.enabled) request.appendQueryParams({ shard_key: this.strategy.getShardKey() });
    return next(request);
  }
}
