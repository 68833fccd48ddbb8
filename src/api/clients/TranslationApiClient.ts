import type { RequestOf } from '@/api/contract/endpoint';
import { type Endpoints, endpoints } from '@/api/contract/endpoints';
import type { RequestOptions } from '../http/RequestRecord';
import { type ApiConnection, callEndpoint } from './callEndpoint';

type Translations = Endpoints['translationNoAuth'];

/** Good replies come as they are, be they the platform's or not: whoever shows texts checks them. */
export type TranslationApiClient = {
  readonly translationNoAuth: {
    readonly [Name in keyof Translations]: (
      fields: RequestOf<Translations[Name]>,
      options?: RequestOptions,
    ) => Promise<unknown>;
  };
};

export const createTranslationApiClient = (connection: ApiConnection): TranslationApiClient => ({
  translationNoAuth: {
    getTranslations: (fields, options) =>
      callEndpoint(connection, endpoints.translationNoAuth.getTranslations, fields, options),
  },
});
