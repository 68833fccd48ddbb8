/*
 * Gives the app one object through which it reaches the platform's services. The constructor
 * builds two HTTP clients for the same address and a typed client on top of each, and `init` later
 * supplies the interceptors that need the store. The translations have an HTTP client of their own
 * because their interceptors differ from those of the other services.
 */
import type { Config } from '@/config';
import { createDeliveryProviderApiClient, createTranslationApiClient } from './clients/createClients';
import { HttpClientTarvServer } from './http/HttpClientTarvServer';
import type { AppInitRecord } from './pipeline/AppInitRecord';
import { DataStore } from './pipeline/DataStore';
import { createInterceptors } from './pipeline/interceptors';

/** The client for all requests to the platform: `apiClient.deliveryProviderClient.<service>.<operation>(fields, options)`. */
export class AppApiClient {
  private readonly deliveryProviderHttpClient: HttpClientTarvServer;
  private readonly translationsHttpClient: HttpClientTarvServer;
  readonly deliveryProviderClient;
  readonly translationsClient;

  /**
   * Needs neither the store nor the settings, so the client can be created before them and handed
   * around.
   */
  constructor({ apiBaseUrl }: Pick<Config, 'apiBaseUrl'>) {
    this.deliveryProviderHttpClient = new HttpClientTarvServer(apiBaseUrl);
    this.translationsHttpClient = new HttpClientTarvServer(apiBaseUrl);
    this.deliveryProviderClient = createDeliveryProviderApiClient(this.deliveryProviderHttpClient);
    this.translationsClient = createTranslationApiClient(this.translationsHttpClient);
  }

  /** Connects the client to the store and the developer settings. Must be called before the first request. */
  init(app: AppInitRecord) {
    // Both sets of interceptors are made in one call, from the same app record and one
    // `DataStore`.
    const { deliveryProvider, translations } = createInterceptors(app, new DataStore(app.appStore));
    this.deliveryProviderHttpClient.useInterceptors(deliveryProvider);
    this.translationsHttpClient.useInterceptors(translations);
  }
}
