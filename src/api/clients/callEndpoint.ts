import type { Endpoint } from '@/api/contract/endpoint';
import { SUBDOMAIN } from '@/api/contract/endpoints';
import type { HttpClientTarvServer } from '../http/HttpClientTarvServer';
import type { RequestOptions, RequestRecord } from '../http/RequestRecord';

export interface ApiClientOptions {
  /** Whether services are reached at addresses of their own; they are unless this says no. */
  virtualPathsEnabled?: boolean | null;
}

export interface ApiConnection {
  httpClient: Pick<HttpClientTarvServer, 'sendRequest'>;
  apiClientOptions?: ApiClientOptions;
}

const toRecord = ({ path, method, auth, isSharded = false }: Endpoint, options?: ApiClientOptions): RequestRecord => ({
  path,
  subdomain: SUBDOMAIN,
  http_method: method,
  meta: {
    auth: auth === 'jwt' ? { enabled: true, strategy: 'JWT' } : { enabled: false },
    sharding: { enabled: isSharded },
    virtualPaths: { enabled: options?.virtualPathsEnabled ?? true },
  },
});

/** Asks the platform for one operation. What comes back is as the platform sent it. */
export const callEndpoint = (
  { httpClient, apiClientOptions }: ApiConnection,
  endpoint: Endpoint,
  fields?: object,
  options?: RequestOptions,
) => {
  const place = endpoint.method === 'GET' ? 'query' : 'body';
  return httpClient.sendRequest({ ...toRecord(endpoint, apiClientOptions), [place]: fields }, options);
};
