import type { ServiceClient } from './clients/ServiceClient';
import type { Endpoints } from './contract/endpoints';

type DeliveryProviderServices = Omit<Endpoints, 'translationNoAuth'>;
export type DeliveryProviderApiClient = {
  readonly [Service in keyof DeliveryProviderServices]: ServiceClient<Endpoints[Service]>;
};
export interface AppApiClient {
  readonly deliveryProviderClient: DeliveryProviderApiClient;
}
