import type { HttpInterceptor } from './HttpInterceptor';
import { HttpInterceptorBasicAuth } from './interceptors/HttpInterceptorBasicAuth';
import { HttpInterceptorHeaderSharding } from './interceptors/HttpInterceptorHeaderSharding';
import { HttpInterceptorJwtAuth } from './interceptors/HttpInterceptorJwtAuth';
import { HttpInterceptorStandardRequest } from './interceptors/HttpInterceptorStandardRequest';
import { HttpInterceptorUrlSharding } from './interceptors/HttpInterceptorUrlSharding';
import { HttpInterceptorVirtualPaths } from './interceptors/HttpInterceptorVirtualPaths';
import type { Strategies } from './Strategies';

const deriveAuth = ({ jwt, basic }: NonNullable<Strategies['authStrategy']>) => {
  if (jwt) return new HttpInterceptorJwtAuth(jwt);
  return basic && new HttpInterceptorBasicAuth(basic);
};

/**
 * The steps that follow from the strategies. Their order is behaviour: address and standard parameters are settled once
 * a send, and all that comes after the authorisation runs again when a request is repeated with a new token.
 */
export const deriveInterceptors = ({ standardRequestStrategy, authStrategy, shardingStrategy }: Strategies) =>
  [
    new HttpInterceptorVirtualPaths(),
    standardRequestStrategy && new HttpInterceptorStandardRequest(standardRequestStrategy),
    authStrategy && deriveAuth(authStrategy),
    shardingStrategy?.url && new HttpInterceptorUrlSharding(shardingStrategy.url),
    shardingStrategy?.header && new HttpInterceptorHeaderSharding(shardingStrategy.header),
  ].filter((interceptor): interceptor is HttpInterceptor => interceptor !== undefined);
