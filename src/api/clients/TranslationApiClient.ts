import { type Endpoints, endpoints } from '@/api/contract/endpoints';
import type { RemoteTranslations } from '@/api/contract/records/start';
import type { HttpClient, ServiceClient } from './ServiceClient';

export interface TranslationApiClient {
  readonly translationNoAuth: ServiceClient<Endpoints['translationNoAuth']>;
}

const { getTranslations } = endpoints.translationNoAuth;

/**
 * Unlike the other services, this one hands on every good reply as it came, even one that is not the platform's. So
 * its type is a hope only, and whoever takes the texts looks at them first.
 */
export const createTranslationApiClient = (httpClient: HttpClient): TranslationApiClient => ({
  translationNoAuth: {
    getTranslations: (fields, options) =>
      httpClient.sendRequest(getTranslations, fields, options) as Promise<RemoteTranslations>,
  },
});
