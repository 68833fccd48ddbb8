import type { Config } from '@/config';
import { createDeliveryProviderApiClient } from './clients/DeliveryProviderApiClient';
import { createTranslationApiClient } from './clients/TranslationApiClient';
import { HttpClientTarvServer } from './http/HttpClientTarvServer';

/** The one way to the platform: `apiClient.deliveryProviderClient.<service>.<operation>(fields, options)`. */
export class AppApiClient {
  private readonly deliveryProviderHttpClient: HttpClientTarvServer;
  private readonly translationsHttpClient: HttpClientTarvServer;
  readonly deliveryProviderClient;
  readonly translationsClient;

  constructor({ apiBaseUrl }: Pick<Config, 'apiBaseUrl'>) {
    this.deliveryProviderHttpClient = new HttpClientTarvServer(apiBaseUrl);
    this.translationsHttpClient = new HttpClientTarvServer(apiBaseUrl);
    this.deliveryProviderClient = createDeliveryProviderApiClient({ httpClient: this.deliveryProviderHttpClient });
    this.translationsClient = createTranslationApiClient({ httpClient: this.translationsHttpClient });
  }
}
