/*
 * Checks which interceptors follow from the given strategies and in what order; given both kinds
 * of authorisation, only the JWT step is expected.
 */
import { deriveInterceptors } from './deriveInterceptors';

const auth = { getAuthToken: () => undefined };
const sharding = { getShardKey: () => 1 };

test.each([
  [{}, ['VirtualPaths']],
  [{ authStrategy: { basic: auth } }, ['VirtualPaths', 'BasicAuth']],
  [
    {
      shardingStrategy: { header: sharding, url: sharding },
      authStrategy: { basic: auth, jwt: auth },
      standardRequestStrategy: { getStandardRequest: () => ({}) },
    },
    ['VirtualPaths', 'StandardRequest', 'JwtAuth', 'UrlSharding', 'HeaderSharding'],
  ],
])('%j lead to %j', (strategies, expected) => {
  // The arrays are compared whole, so a missing, extra or moved interceptor fails the case.
  const names = deriveInterceptors(strategies).map((interceptor) => interceptor.constructor.name);
  expect(names).toEqual(expected.map((name) => `HttpInterceptor${name}`));
});
