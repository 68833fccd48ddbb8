import type { Endpoint, ReplyOf, RequestOf } from '@/api/contract/endpoint';
import { type Endpoints, endpoints } from '@/api/contract/endpoints';
import type { RemoteTranslations } from '@/api/contract/records/start';
import type { HttpClientTarvServer } from '@/api/http/HttpClientTarvServer';
import type { RequestOptions } from '@/api/http/HttpInterceptor';
import { readReplyData } from './readReplyData';

type HttpClient = Pick<HttpClientTarvServer, 'sendRequest'>;

type HasNoFields<E extends Endpoint> = keyof RequestOf<E> extends never ? true : false;
type HasOptionalFieldsOnly<E extends Endpoint> = Partial<RequestOf<E>> extends RequestOf<E> ? true : false;

/** A GET without fields takes the options alone; every other operation takes its fields, then the options. */
type OperationArguments<E extends Endpoint> = [E['method'], HasNoFields<E>] extends ['GET', true]
  ? [options?: RequestOptions]
  : HasOptionalFieldsOnly<E> extends true
    ? [fields?: RequestOf<E>, options?: RequestOptions]
    : [fields: RequestOf<E>, options?: RequestOptions];

type Operation<E extends Endpoint> = (...args: OperationArguments<E>) => Promise<ReplyOf<E>>;

type Service = Record<string, Endpoint>;

/** One service of the platform, with a method for each of its operations. */
type ServiceClient<S extends Service> = { readonly [Name in keyof S]: Operation<S[Name]> };

const takesOptionsAlone = ({ method, request }: Endpoint) =>
  method === 'GET' && Object.keys(request.fields).length === 0;

const createOperation =
  (httpClient: HttpClient, endpoint: Endpoint) =>
  async (...args: [object?, RequestOptions?]) => {
    const [fields, options] = takesOptionsAlone(endpoint) ? [undefined, args[0]] : args;
    return readReplyData(endpoint, await httpClient.sendRequest(endpoint, fields, options));
  };

/** Creates the client of a service from its endpoints. */
const createServiceClient = <S extends Service>(httpClient: HttpClient, service: S) => {
  const operations: Record<string, unknown> = {};
  for (const [name, endpoint] of Object.entries(service)) operations[name] = createOperation(httpClient, endpoint);
  return operations as ServiceClient<S>;
};

type Services = Omit<Endpoints, 'translationNoAuth'>;

/** The platform's services except the translations, each with its operations. */
type DeliveryProviderApiClient = { readonly [Name in keyof Services]: ServiceClient<Services[Name]> };

export const createDeliveryProviderApiClient = (httpClient: HttpClient) => {
  const { translationNoAuth, ...services } = endpoints;
  const clients: Record<string, unknown> = {};
  for (const [name, service] of Object.entries<Service>(services))
    clients[name] = createServiceClient(httpClient, service);
  return clients as DeliveryProviderApiClient;
};

interface TranslationApiClient {
  readonly translationNoAuth: ServiceClient<Endpoints['translationNoAuth']>;
}

const { getTranslations } = endpoints.translationNoAuth;

/**
 * Unlike the other services, this one passes on successful responses unchecked, even if they don't come from the
 * platform. So the type isn't guaranteed, and callers have to check the texts.
 */
export const createTranslationApiClient = (httpClient: HttpClient): TranslationApiClient => ({
  translationNoAuth: {
    getTranslations: (fields, options) =>
      httpClient.sendRequest(getTranslations, fields, options) as Promise<RemoteTranslations>,
  },
});
