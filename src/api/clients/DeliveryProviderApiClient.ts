/*
 * Turns the endpoint tables into one client object with a member for each service except the
 * translations.
 */
import { type Endpoints, endpoints } from '@/api/contract/endpoints';
import { createServiceClient, type HttpClient, type Service, type ServiceClient } from './ServiceClient';

type Services = Omit<Endpoints, 'translationNoAuth'>;

/** The platform's services but for the translations, such as `deliveryProviderApp`, each with its operations. */
export type DeliveryProviderApiClient = { readonly [Name in keyof Services]: ServiceClient<Services[Name]> };

export const createDeliveryProviderApiClient = (httpClient: HttpClient) => {
  // Leaves the translations out at runtime, as `Omit` does in the type. Change both together, or
  // the cast at the end would promise something else than the object holds.
  const { translationNoAuth, ...services } = endpoints;
  const clients: Record<string, unknown> = {};
  for (const [name, service] of Object.entries<Service>(services))
    clients[name] = createServiceClient(httpClient, service);
  return clients as DeliveryProviderApiClient;
};
