import type { Endpoint, ReplyOf, RequestOf } from '@/api/contract/endpoint';
import type { RequestOptions } from '@/api/http/HttpInterceptor';
import type { HttpClientTarvServer } from '../http/HttpClientTarvServer';
import { readReplyData } from './readReplyData';

export type HttpClient = Pick<HttpClientTarvServer, 'sendRequest'>;

type HasNoFields<E extends Endpoint> = keyof RequestOf<E> extends never ? true : false;
type HasOptionalFieldsOnly<E extends Endpoint> = Partial<RequestOf<E>> extends RequestOf<E> ? true : false;

/** A GET without fields takes the options alone; every other operation takes its fields, then the options. */
type OperationArguments<E extends Endpoint> = [E['method'], HasNoFields<E>] extends ['GET', true]
  ? [options?: RequestOptions]
  : HasOptionalFieldsOnly<E> extends true
    ? [fields?: RequestOf<E>, options?: RequestOptions]
    : [fields: RequestOf<E>, options?: RequestOptions];

export type Operation<E extends Endpoint> = (...args: OperationArguments<E>) => Promise<ReplyOf<E>>;

export type Service = Record<string, Endpoint>;

/** One service of the platform, with a method for each of its operations. */
export type ServiceClient<S extends Service> = { readonly [Name in keyof S]: Operation<S[Name]> };

const takesOptionsAlone = ({ method, request }: Endpoint) =>
  method === 'GET' && Object.keys(request.fields).length === 0;

const createOperation =
  (httpClient: HttpClient, endpoint: Endpoint) =>
  async (...args: [object?, RequestOptions?]) => {
    const [fields, options] = takesOptionsAlone(endpoint) ? [undefined, args[0]] : args;
    return readReplyData(endpoint, await httpClient.sendRequest(endpoint, fields, options));
  };

/** Makes a service's client out of its endpoint table. */
export const createServiceClient = <S extends Service>(httpClient: HttpClient, service: S) => {
  const operations: Record<string, unknown> = {};
  for (const [name, endpoint] of Object.entries(service)) operations[name] = createOperation(httpClient, endpoint);
  return operations as ServiceClient<S>;
};
